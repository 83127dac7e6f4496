/*
 * Goes through the cards of all teams to check their numbers and their appearance. The stats test
 * compares each card at the bottom and top level, and the looks test swaps hair and faces on one
 * model. The last test builds three footballers of its own and inspects the mesh they are merged
 * into. Each test first waits for TeamsStore to be initialised.
 */
using Fieldora.Playtest;
using Fieldora.Scenes;
using static Fieldora.PlayerSetup;

namespace Fieldora.Tests;

/// <summary>Player cards: their stats, the attributes that follow from them, and their looks.</summary>
public sealed class CardTests
{
    /// <summary>
    /// The query is lazy and reads the teams again each time it is enumerated, so it must not be
    /// used before TeamsStore.isInit.
    /// </summary>
    private static IEnumerable<PlayerSetup> AllCards =>
        Enumerable.Range(0, TeamsStore.teamsCount).SelectMany(team => TeamsStore.GetTeam(team)!.allPlayers)
            .Select(player => player.setup);

    [Fact]
    public void UpgradingAnyCardMakesABetterFootballerUpToTheTopLevel() => Sandbox.Play(game =>
    {
        game.WaitUntil(() => TeamsStore.isInit);
        Assert.All(AllCards, card =>
        {
            StickerAttribs.PlayerAttrs fresh = StickerAttribs.PlayerAttrs.Calc(0, 0, card, 0);
            // Level 99 is more than a card can reach, and the rank check below shows that it is
            // held at the maximum.
            StickerAttribs.PlayerAttrs best = StickerAttribs.PlayerAttrs.Calc(0, 0, card, 99);
            Assert.Equal(Stickers.maxRank2, best.rank2);
            Assert.True(best.Total(StickerStatType.Att_OnBallSpeed) > fresh.Total(StickerStatType.Att_OnBallSpeed));
            // Equality is allowed here, unlike for the speed above, since a card's jostle time
            // need not improve with level.
            Assert.True(best.Total(StickerStatType.Def_JostleTime) <= fresh.Total(StickerStatType.Def_JostleTime));
            Assert.InRange(fresh.Total(StickerStatType.Def_PursuitSpeed), 8.5f, 11.5f);
            Assert.Equal(card.CalcCardStatsTotalRaw(0), card.CalcCardStatsTotalRaw(Stickers.unsetUserRank2));
        });
    });

    [Fact]
    public void EveryCardsHairAndFaceExistAndReplaceTheOnesBefore() => Sandbox.Play(game =>
    {
        game.WaitUntil(() => TeamsStore.isInit);
        SceneObject model = FootballerModel.ForMenu(null);
        // One model is reused for every pair, so a part left from the pair before would show up as
        // an extra name. The comparison also fixes the order, hair before face.
        foreach ((string hair, string face) in AllCards.Select(card => (card.hairTypeName, card.faceTypeName)).Distinct())
        {
            AppendageManager.AttachHair(hair, model);
            AppendageManager.AttachFace(face, model);
            Assert.Equal([$"Appendage_Hair_{hair}", $"Appendage_Face_{face}"],
                AppendageManager.GetAppendages(model).Select(part => part.Name));
        }

        AppendageManager.AttachGloves(model);
        // The last hair and face are still on, so the gloves add two parts.
        Assert.Equal(4, AppendageManager.GetAppendages(model).Count);
        AppendageManager.RemoveAll(model);
        Assert.Empty(AppendageManager.GetAppendages(model));
    });

    [Fact]
    public void MergedFootballersKeepTheirOwnColoursAndShareOnlyEqualKits() => Sandbox.Play(game =>
    {
        game.WaitUntil(() => TeamsStore.isInit);
        var side = new SceneObject("Side");
        Colour[] tones = [Colour.Hex(0xF2C29B), Colour.Hex(0x8D5A3B), Colour.Hex(0x5E3B26)];
        foreach (Colour tone in tones)
        {
            // Only the first footballer is a goalkeeper. The two outfield players wear equal kits,
            // so the three should need just two cloth materials.
            Countries.ColourPlayer(
                FootballerModel.ForMenu(side.Transform), 0, true, isGoalie: tone == tones[0], new() { skin = tone }, default);
        }

        var merged = new SceneObject("Merged");
        SkinnedMeshCombiner.Combine(merged, side);

        SkinnedRenderer renderer = merged.GetComponent<SkinnedRenderer>()!;
        List<string> shaders = [.. renderer.SharedMaterials.Select(material => material!.Shader.Name)];
        int[] skinVertices = [.. renderer.Mesh!.GetTriangles(shaders.IndexOf(CharacterShaders.Skin + "Baked"))];
        // Distinct keeps the order of first appearance, so this checks that the three tones
        // survive merging in the order in which the footballers were added.
        Assert.Equal(tones, skinVertices.Select(vertex => renderer.Mesh.Colours[vertex]).Distinct());
        Assert.Equal(2, shaders.Count(shader => shader == CharacterShaders.Cloth));
    });
}
