using static Kivo.TimelineAnimationProperty;

namespace Fieldora.Scenes;

/// <summary>A run of the channels of one member, such as the alpha of a colour.</summary>
public sealed record AnimatedMember(Component Target, string Path, PropertyReflectedTypes Kind, int ChannelCount, Range Animated);
