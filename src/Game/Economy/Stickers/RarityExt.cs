/*
 * Turns a rarity into its localised word and its text colour.
 */
namespace Fieldora;

/// <summary>How a card's rarity is written.</summary>
public static class RarityExt
{
    extension(Stickers.Rarity rarity)
    {
        public string Word => _Global.TextMsg($"TXT_Rarity_[{rarity.ToString().ToUpperInvariant()}]");

        // TextColour must list the rarities consecutively from Rarity_Common, in Rarity's order.
        public UIHelp.TextColour TextColour => UIHelp.TextColour.Rarity_Common + (int)rarity;
    }
}
