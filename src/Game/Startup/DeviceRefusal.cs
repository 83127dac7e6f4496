/*
 * Decides from the hardware model whether a device is too old and, if so, shows an alert in the
 * device's own language and quits the game when it is answered. Refuses only answers the question,
 * so the caller must start ShowAndQuit itself and run it as a coroutine to its end. That routine
 * gets the language from DeviceLanguage, looks up the texts in TextsIn and then waits for the
 * dialog's callback.
 */
using System.Collections;
using static Kivo.Hardware;

namespace Fieldora;

/// <summary>Turns away devices that are too old. Its texts are its own, as no game language has been chosen yet.</summary>
internal static class DeviceRefusal
{
    public static bool Refuses(iDevice model) =>
        model is iDevice.iPhone3GS or iDevice.iPhone4 or iDevice.iPhone4S
            or iDevice.iPad1 or iDevice.iPad2 or iDevice.iPadMini1
            or iDevice.iPodTouch3 or iDevice.iPodTouch4 or iDevice.iPodTouch5;

    public static IEnumerator ShowAndQuit()
    {
        string systemLanguage = DeviceLanguage.Read();
        Log.Info($"#<Boot># ShowIncompatibleDeviceError: System lang = '{systemLanguage}'");
        string language = DeviceLanguage.Shorten(systemLanguage);
        Log.Info($"#<Boot># ShowIncompatibleDeviceError: Short system lang = '{language}'");

        (string title, string message, string button) = TextsIn(language);
        // The button's callback and the loop share this captured local. It has to be true before
        // the box opens, or the loop would be skipped and the game would quit with the message
        // unread.
        bool showing = true;
        Boot.MessageBox1("deviceUnsupported", title, message, NativeDialog.IconType.Alert, button, _ => showing = false);
        while (showing)
        {
            // Handing back control each frame keeps the game running, so that the button can be
            // answered.
            yield return Core.WaitForEndOfFrame;
        }

        App.Quit();
    }

    /// <summary>
    /// Takes a code from Shorten, so "fr-ca" arrives as "fr", while "pt-br" arrives whole. A plain
    /// "pt", like other codes not listed, gets the English texts.
    /// </summary>
    private static (string Title, string Message, string Button) TextsIn(string language) => language switch
    {
        "fr" => ("Appareil non géré", "Désolé, mais le jeu n'est pas compatible avec cet appareil.", "Quitter"),
        "it" => ("Dispositivo non supportato", "Spiacente, ma FIELDORA non è compatibile con questo dispositivo.", "Esci"),
        "de" => ("Gerät nicht unterstützt", "Sorry, FIELDORA ist mit diesem Gerät nicht kompatibel.", "Beenden"),
        "es" => ("Dispositivo no compatible", "Lo sentimos, FIELDORA no es compatible con este dispositivo.", "Salir"),
        "pt-br" => ("Aparelho não suportado", "Desculpe, mas FIELDORA não é compatível com esse aparelho.", "Sair"),
        "nl" => (
            "Apparaat niet ondersteund.",
            "Sorry, maar zoals in de App Store beschrijving staat, is FIELDORA niet compatibel met dit apparaat.",
            "Afbreken"),
        "tr" => ("Cihaz Desteklenmiyor", "Üzgünüz, ancak FIELDORA bu cihazla uyumlu değil.", "Çıkış"),
        _ => (
            "Device Unsupported",
            "Sorry, but as mentioned in the App Store description, FIELDORA isn't compatible with this device.",
            "Exit"),
    };
}
