/*
 * Lays a long row of cards out on a handful of figures that are reused as the viewer scrolls.
 * CreateStrip makes the figures once; from then on updateScroll turns the 2D scroll position into
 * a number of places, shifts the parent by it and has LayOutPlaces set the figures down.
 * FigureShowing picks the figure for a position and dresses it with the card that scrollColPlrInd
 * finds. Nothing is laid out until setupScroll has measured the viewer.
 */
namespace Fieldora;

// The strip shows the owned cards and then the missing ones on a few recycled figures, following a 2D scroll viewer.
public sealed partial class GameMenuSquad
{
    /// <summary>A point at the strip's distance from the camera.</summary>
    public SceneObject cam3DScrollPlaneGo = null!;

    public SquadPlayer srcScrollPlr = null!;
    public UIScrollViewer scrollViewer = null!;
    public UIElement scrollingElement = null!;
    public float scrollPlrWidth2D = 150;
    public float scrollPlrWidth3D = 1.8f;
    public int scrollPlrCount = 6;

    private const float WideView = 9.5f;
    private const int PlacesInNarrowView = 5;
    private const int PlacesInWideView = 6;
    private const int PlacesLeftOfView = 3;
    private const int GapParkedLeft = -2;
    private const int GapParkedRight = 12;

    private static readonly Vector3 Parked = new(9999, 0, 0);

    private SquadPlayer[] scrollPlrs = [];
    private SquadPlayerUI2D[] scrollPlrUI2Ds = [];
    private float scrollXOffs;
    private Vector3 scrollPlrOffs;
    private float scrollPlrXRot;
    private float saveScrollPlrXRot;
    private float scrollViewWidth;

    /// <summary>The place where a gap opens for a dropped player, or -1.</summary>
    private int scrollInsertInd = -1;

    /// <summary>The extra figure whose growing opens the gap.</summary>
    public static SquadPlayer ScrollInsertPlr { get; set; } = null!;

    private void CreateStrip()
    {
        scrollXOffs = scrollPlrsParentGo.Transform.LocalPosition.X;
        // Has to be read before setupScroll replaces the X and AddStripFigure parks the source
        // figure.
        scrollPlrOffs = srcScrollPlr.Transform.LocalPosition;
        scrollPlrXRot = saveScrollPlrXRot = srcScrollPlr.Transform.LocalEulerAngles.X;
        setupScroll();
        setScrollWidth(nCollectablePlrs);

        ScrollInsertPlr = AddStripFigure(CopyFigure(), "Insert");
        ScrollInsertPlr.Transform.LocalScale = Vector3.Zero;
        ScrollInsertPlr.SceneObject.SetActive(false);

        scrollPlrs = [srcScrollPlr, .. Enumerable.Range(1, scrollPlrCount - 1).Select(_ => CopyFigure())];
        scrollPlrUI2Ds = [.. scrollPlrs.Select((figure, number) => AddStripFigure(figure, $"{number}").PlrUI2D!)];

        SquadPlayer CopyFigure() => srcScrollPlr.Instantiate(srcScrollPlr.Transform.Parent);
    }

    private SquadPlayer AddStripFigure(SquadPlayer figure, string suffix)
    {
        figure.Name = $"ScrollPlr:{suffix}";
        figure.Init();
        figure.Transform.LocalPosition = Parked;
        // Init also links the figure to the label, which CreateStrip relies on when it collects
        // PlrUI2D.
        CopyLabel($"ScrollPlrUI2D:{suffix}").Init(figure);
        return figure;
    }

    /// <summary>Measures the strip, which succeeds once the viewer has been laid out.</summary>
    private bool setupScroll()
    {
        // A width of 1 or less means that there is no layout yet, so the next call measures again;
        // a good measure is kept.
        if (scrollViewWidth > 1)
        {
            return true;
        }

        float distance = Vector3.Distance(cam3DScrollPlaneGo.Transform.Position, cam3D.Transform.Position);
        float viewWidth3D = CameraHelp.FrustumDims(cam3D, distance).X;
        int places = viewWidth3D < WideView ? PlacesInNarrowView : PlacesInWideView;
        scrollViewWidth = scrollViewer.FinalRect.Width / UIManager.DefinitionScalar;
        scrollPlrWidth3D = viewWidth3D / places;
        scrollPlrWidth2D = scrollViewWidth / places;
        // Centres place 0 half a place in from the left edge: a view 9 wide has 5 places of 1.8,
        // which gives (1.8 - 9) / 2 = -3.6.
        scrollPlrOffs.X = (scrollPlrWidth3D - viewWidth3D) / 2;
        return scrollViewWidth > 1;
    }

    private void setScrollWidth(int numPlrs)
    {
        // Counts one place more than there are cards: 20 cards of 150 at a scalar of 1 make 21 *
        // 150 = 3150.
        float width = ((numPlrs + 1) * scrollPlrWidth2D) + ((UIManager.DefinitionScalar - 1) * scrollViewWidth);
        if (!Maths.Approximately(scrollingElement.Width, width))
        {
            scrollingElement.Width = width / UIManager.DefinitionScalar;
            scrollViewer.HorizontalLimitMax = width + scrollViewWidth;
        }
    }

    private void EnableScrolling(bool enable)
    {
        scrollViewer.EndMouseCapture();
        scrollViewer.VisibilityChanged();
        scrollViewer.Enabled = enable;
    }

    private void updateScroll()
    {
        if (!setupScroll())
        {
            return;
        }

        float placesScrolled = scrollViewer.ScrollPosition.X / scrollPlrWidth2D;
        scrollPlrsParentGo.Transform.LocalPosition = new Vector3(scrollXOffs - (scrollPlrWidth3D * placesScrolled), 0, 0);
        // The cast drops the fraction, so 5.4 places scrolled give 5 - 3 = 2 as the first place.
        // When no gap is asked for, the insert figure goes between the owned and the missing
        // cards, where it uses no room at scale zero.
        LayOutPlaces((int)placesScrolled - PlacesLeftOfView, scrollInsertInd >= 0 ? scrollInsertInd : selectableScrollPlrInds.Count);
        setScrollWidth(selectableScrollPlrInds.Count + unselectableScrollPlrInds.Count);
    }

    private void LayOutPlaces(int first, int gap)
    {
        // Moves the insert figure aside; the loop brings it back if the gap is among the places
        // laid out.
        int parkedAt = first + (gap < first ? GapParkedLeft : GapParkedRight);
        ScrollInsertPlr.Transform.LocalPosition = scrollPlrOffs + new Vector3(parkedAt * scrollPlrWidth3D, 0, 0);

        // A gap out of view to the left has used up a place, but only as much room as its figure takes.
        int start = Math.Max(first, 0);
        // With the gap at 2, first at 5 and the insert figure at scale 0.4, place 5 shows position
        // 4 and starts at 4.4 widths: four whole cards and the gap.
        float offset = (gap < first ? first - 1 + ScrollInsertPlr.Transform.LocalScale.X : start) * scrollPlrWidth3D;
        // Before the gap the limit is one lower, as the insert figure supplies the extra place.
        // The positions shown are consecutive and no more than scrollPlrCount, so no figure is
        // needed twice.
        for (int place = start; place - first < (place < gap ? scrollPlrCount - 1 : scrollPlrCount); place++)
        {
            int position = place > gap ? place - 1 : place;
            if (position >= nCollectablePlrs)
            {
                break;
            }

            Transform figure = (place == gap ? ScrollInsertPlr : FigureShowing(position)).Transform;
            float width = scrollPlrWidth3D * figure.LocalScale.X;
            // Keeps the left edge in line when a figure is narrower than its place: at a place
            // width of 2 and scale 0.4 it takes 0.8 and moves left by 0.6.
            figure.LocalPosition = scrollPlrOffs + new Vector3(offset - ((scrollPlrWidth3D - width) / 2), 0, 0);
            figure.LocalEulerAngles = new Vector3(scrollPlrXRot, 0, 0);
            offset += width;
        }
    }

    /// <summary>A position always has the same figure, which is dressed anew only when the card there changes.</summary>
    private SquadPlayer FigureShowing(int position)
    {
        // With six figures, positions 0 and 6 both use figure 3, and any six neighbours use
        // different ones. The position must not be negative.
        SquadPlayer figure = scrollPlrs[(position + (scrollPlrCount / 2)) % scrollPlrCount];
        PlayerSetup? player = scrollColPlrSetup(position);
        if (figure.PlrSetup != player)
        {
            bool owned = position < selectableScrollPlrInds.Count;
            figure.InitPlrAndState(player, owned ? SquadPlayer.States.ScrollSelectable : SquadPlayer.States.ScrollUnselectable, true);
        }

        return figure;
    }

    private int scrollColPlrInd(int i)
    {
        int missing = i - selectableScrollPlrInds.Count;
        // With 4 owned and 3 missing cards, 2 is an owned card, 5 gives index 1 of the missing
        // ones, and 7 is past the end and gives NoCard.
        return i < 0 || missing >= unselectableScrollPlrInds.Count ? NoCard
            : missing < 0 ? selectableScrollPlrInds[i] : unselectableScrollPlrInds[missing];
    }

    private PlayerSetup? scrollColPlrSetup(int i) => PlayerOf(scrollColPlrInd(i));
}
