/*
 * Holds what is known of one side and converts it to and from a flat text of keys and values. The
 * constructor splits the text and hands each pair to SetData, which fills a plain field or passes
 * a colour on to the set named by the key's prefix. GetDataString goes the other way through
 * GetData. The display and flag names also depend on index, which the table assigns after
 * construction.
 */
using System.Globalization;

namespace Fieldora;

public static partial class Countries
{
    /// <summary>One side's names, rank and colours, read from and written to a text of "key|value" pairs.</summary>
    [Shared]
    public sealed partial class CountryData
    {
        public const char Separator = '|';

        /// <summary>
        /// Each prefix must be three characters long, because SetData cuts the key there.
        /// </summary>
        private const string BodyPrefix = "CP:";
        private const string HomePrefix = "CH:";
        private const string AwayPrefix = "CA:";
        private const string KeeperPrefix = "CG:";

        public string codeName = "";
        public StripColours coloursAway = new();
        public StripColours coloursHome = new();
        public StripColours coloursGoal = new();
        public PlayerColours coloursPlayer = new();
        public string name = "name?";

        /// <summary>The world rank, negated so that a larger value is a stronger side.</summary>
        public int baseRank = 999;

        /// <summary>
        /// Stays -1 until RebuildLists numbers the entry.
        /// </summary>
        public int index = -1;
        public string coachName = "coach?";
        public string stadium = "stadium?";
        public string nickName = "nickname?";

        public CountryData()
        {
        }

        public CountryData(string name, string codeName)
        {
            this.name = name;
            this.codeName = codeName;
        }

        /// <summary>Reads a data string; a pair that cannot be read is skipped.</summary>
        public CountryData(string data)
        {
            string[] parts = data.Split(Separator);
            // A last key without a value is dropped: "name|X|id" sets only the name.
            for (int i = 0; i + 1 < parts.Length; i += 2)
            {
                SetData(parts[i], parts[i + 1]);
            }
        }

        public string DisplayName
        {
            get
            {
                Team? team = TeamsStore.GetTeam(index);
                // With no team to ask, as for an entry not yet matched to the teams store, the
                // name from the data is used.
                if (team == null || team.setup == null)
                {
                    return name;
                }

                // The custom club shows its team name as it stands, while a national team's name
                // becomes a text key: Peru looks up TXT_TeamName_[PERU].
                return index == customTeamIndex
                    ? team.setup.teamName
                    : _Global.TextMsg($"TXT_TeamName_[{team.setup.teamName.ToUpperInvariant()}]");
            }
        }

        public string FlagName => index == customTeamIndex ? "USR" : codeName;

        public string GetDataString()
        {
            var pairs = new OrderedDictionary<string, string>();
            GetData(pairs);
            // A separator inside a value would shift all later pairs when the text is read back,
            // so "A|B" is written as "A B".
            return string.Join(Separator, pairs.Select(pair => pair.Key + Separator + pair.Value.Replace(Separator, ' ')));
        }

        /// <summary>
        /// Rank and index are not written, so an object read back from this text has the default
        /// baseRank until it is set elsewhere. Add throws on a repeated key, so dict must not
        /// already hold any of these.
        /// </summary>
        public void GetData(IDictionary<string, string> dict)
        {
            dict.Add("name", name);
            dict.Add("id", codeName);
            dict.Add("coach", coachName);
            dict.Add("stadium", stadium);
            dict.Add("nickname", nickName);
            coloursPlayer.GetData(dict, BodyPrefix);
            coloursHome.GetData(dict, HomePrefix);
            coloursAway.GetData(dict, AwayPrefix);
            coloursGoal.GetData(dict, KeeperPrefix);
        }

        /// <summary>Copies every field into <paramref name="dest"/>; both then share the colour records.</summary>
        public void Copy(CountryData dest)
        {
            // References to the colour sets are copied, so recolouring one side afterwards
            // recolours the other. The index is copied too, and a caller that keeps dest in the
            // table must restore it.
            dest.codeName = codeName;
            dest.coloursAway = coloursAway;
            dest.coloursHome = coloursHome;
            dest.coloursGoal = coloursGoal;
            dest.coloursPlayer = coloursPlayer;
            dest.name = name;
            dest.baseRank = baseRank;
            dest.index = index;
            dest.coachName = coachName;
            dest.stadium = stadium;
            dest.nickName = nickName;
        }

        private void SetData(string key, string value)
        {
            switch (key)
            {
                case "name":
                    name = value;
                    break;
                case "id":
                    codeName = value;
                    break;
                // Stored negated, so rank 5 becomes -5. If the number cannot be read, the key
                // falls through to the last case, where "ran" matches no prefix, and baseRank
                // keeps its value.
                case "rank" when int.TryParse(value, CultureInfo.InvariantCulture, out int rank):
                    baseRank = -rank;
                    break;
                case "coach":
                    coachName = value;
                    break;
                case "stadium":
                    stadium = value;
                    break;
                case "nickname":
                    nickName = value;
                    break;
                case { Length: > 3 }:
                    // "CH:B" splits into "CH:" for the home strip and "B" for its slot 1, stripA.
                    // An unknown prefix gives null and the pair is skipped.
                    ColoursFor(key[..3])?.SetData(key[3..], value);
                    break;
            }
        }

        private ColourSet? ColoursFor(string prefix) => prefix switch
        {
            BodyPrefix => coloursPlayer,
            HomePrefix => coloursHome,
            AwayPrefix => coloursAway,
            KeeperPrefix => coloursGoal,
            _ => null,
        };
    }
}
