/*
 * Subscribes to a UIButton's events and runs the callbacks stored in the owning XUIButton, then
 * has the subclass paint the result. A hold starts in OnClick and usually ends in a tap through
 * OnRelease, or in EndWithoutTap when the pointer leaves, input is blocked at release or the
 * object is disabled. IsHeld and pressureTouchHeld change before a callback runs, so the callback
 * sees the new state.
 */
namespace Fieldora;

public sealed partial class XUIButton
{
    /// <summary>
    /// Turns the raw events of a button into presses and taps while the front end allows input. Subclasses give the look.
    /// </summary>
    public abstract class Handler
    {
        public readonly XUIButton parentClass;
        public readonly UIButton uiButton;

        /// <summary>True while one of the screen's handlers is running.</summary>
        private bool processing;

        protected Handler(XUIButton parentClass)
        {
            this.parentClass = parentClass;
            uiButton = parentClass.GetComponent<UIButton>()
                ?? throw new InvalidOperationException($"'{parentClass.Name}' needs a {nameof(UIButton)} on its object.");
            uiButton.ResetAllEvents();
            uiButton.onClickEvent += OnClick;
            uiButton.onLeaveEvent += OnLeave;
            uiButton.onReleaseEvent += OnRelease;
            uiButton.onPressureTouchEvent += OnPressureTouch;
        }

        public bool IsEnabled { get; private set; } = true;

        public bool IsHeld { get; private set; }

        public void Enable(bool enabled)
        {
            if (enabled == IsEnabled)
            {
                return;
            }

            // This runs while IsEnabled is still true, so the held press ends through tapHandler,
            // not tapDisabledHandler. If a handler itself disables the button, processing is set
            // and no tap is forced.
            if (!enabled && IsHeld && !processing)
            {
                OnRelease(uiButton);
            }

            IsEnabled = enabled;
            RefreshColours();
        }

        /// <summary>Gives the button its enabled or disabled look.</summary>
        public abstract void RefreshColours();

        public void OnClick(UIControl control)
        {
            if (IsEnabled && FEManager.IsInputAllowed(control))
            {
                parentClass.pressStartTime = Clock.Time;
                parentClass.pressureTouchHeld = false;
                IsHeld = true;
                Run(parentClass.pressHandler, control);
                // IsHeld is read again because the press handler may have hidden the button, which
                // ends the hold through AbandonHold.
                ShowHeld(IsHeld);
            }
        }

        public void OnRelease(UIControl control)
        {
            if (!FEManager.IsInputAllowed(control))
            {
                AbandonHold();
                return;
            }

            IsHeld = false;
            Run(Tap, control);
            ShowHeld(false);
        }

        public void OnLeave(UIControl control)
        {
            // A hold ends here even if input was blocked after it began; a disabled button only
            // drops IsHeld, without the release handler.
            if (IsEnabled && (IsHeld || FEManager.IsInputAllowed(control)))
            {
                EndWithoutTap();
            }

            IsHeld = false;
        }

        public void OnPressureTouch(UIControl control)
        {
            if (IsEnabled && FEManager.IsInputAllowed(control))
            {
                parentClass.pressureTouchHeld = true;
                Run(parentClass.pressureTouchHandler, control);
                ShowHeld(true);
            }
        }

        public void OnPressureTouchRelease(UIControl control)
        {
            if (IsEnabled && FEManager.IsInputAllowed(control))
            {
                parentClass.pressureTouchHeld = IsHeld = false;
                // One handler serves both ends of a firm press and tells them apart by
                // pressureTouchHeld; without one, the end counts as a tap.
                Run(parentClass.pressureTouchHandler ?? Tap, control);
                ShowHeld(false);
            }
        }

        internal void AbandonHold()
        {
            if (IsHeld)
            {
                EndWithoutTap();
            }
        }

        protected abstract void ShowPressed(bool pressed);

        /// <summary>
        /// IsEnabled is read at tap time, so a press handler that disables the button leads to
        /// tapDisabledHandler on release.
        /// </summary>
        private void Tap(UIControl control) =>
            parentClass.Tap(IsEnabled ? parentClass.tapHandler : parentClass.tapDisabledHandler, control);

        private void EndWithoutTap()
        {
            // Cleared before the release handler runs, so if that handler hides the button,
            // AbandonHold finds no hold and does not run it again.
            IsHeld = false;
            parentClass.ForgetPress();
            Run(parentClass.releaseHandler, uiButton);
            ShowHeld(false);
        }

        private void ShowHeld(bool held)
        {
            if (IsEnabled)
            {
                ShowPressed(held);
            }
        }

        private void Run(Action<UIControl>? handler, UIControl control)
        {
            processing = true;
            try
            {
                handler?.Invoke(control);
            }
            finally
            {
                // Reset even when a handler throws; otherwise Enable would go on skipping the
                // release of a held button.
                processing = false;
            }
        }
    }
}
