namespace Engine;

/// <summary>A straight-alpha picture with its origin at the bottom left. Its pixels exist only once somebody needs them.</summary>
public class Texture : EngineObject
{
    private Func<Colour32[]>? source;
    private Colour32[]? pixels;

    /// <summary>A transparent texture, or one that <paramref name="source"/> fills on first use.</summary>
    public Texture(int pixelWidth, int pixelHeight, Func<Colour32[]>? source = null)
    {
        PixelWidth = pixelWidth;
        PixelHeight = pixelHeight;
        this.source = source;
    }

    public int PixelWidth { get; private set; }

    public int PixelHeight { get; private set; }

    /// <summary>Texels per logical unit: 2 for art baked at twice the size the game believes it has.</summary>
    public int TexelScale { get; init; } = 1;

    public int Width => PixelWidth / TexelScale;

    public int Height => PixelHeight / TexelScale;

    public TextureFilter Filter { get; set; }

    public TextureWrap Wrap { get; set; }

    /// <summary>Rises with every <see cref="Apply"/>.</summary>
    public int Version { get; private set; }

    /// <summary>The texels, bottom row first. Call <see cref="Apply"/> after writing.</summary>
    public Span<Colour32> Pixels => pixels ??= source?.Invoke() ?? new Colour32[PixelWidth * PixelHeight];

    /// <summary>A texture over a PNG file, of which only the header is read now.</summary>
    public static Texture FromFile(string path, int texelScale = 1)
    {
        using FileStream file = File.OpenRead(path);
        (int width, int height) = Png.ReadSize(file);
        return new Texture(width, height, () => Png.Decode(File.ReadAllBytes(path)).Pixels)
        {
            Name = Path.GetFileNameWithoutExtension(path),
            TexelScale = texelScale,
            Filter = TextureFilter.Trilinear,
        };
    }

    /// <summary>A texture painted on first use by a function of the texel's column and row.</summary>
    public static Texture Painted(int width, int height, Func<int, int, Colour> paint) =>
        new(width, height, () => [.. Enumerable.Range(0, width * height).Select(i => (Colour32)paint(i % width, i / width))]);

    /// <summary>Has another thread make the pixels of a texture over a file. Whoever needs them sooner waits for it.</summary>
    public Task DecodeInBackground()
    {
        if (pixels is not null || source is null)
        {
            return Task.CompletedTask;
        }

        Task<Colour32[]> decoding = Task.Run(source);
        source = decoding.GetAwaiter().GetResult;
        return decoding;
    }

    public Colour GetPixel(int x, int y) =>
        Pixels[(Math.Clamp(y, 0, PixelHeight - 1) * PixelWidth) + Math.Clamp(x, 0, PixelWidth - 1)];

    /// <summary>Makes written pixels show.</summary>
    public void Apply() => Version++;

    /// <summary>Changes the size and leaves the texture transparent.</summary>
    public void Resize(int pixelWidth, int pixelHeight)
    {
        (PixelWidth, PixelHeight, pixels, source) = (pixelWidth, pixelHeight, null, null);
        Apply();
    }

    /// <summary>Replaces size and content by an image file's; false, and no change, when it does not decode.</summary>
    public bool LoadImage(byte[] file)
    {
        try
        {
            (pixels, PixelWidth, PixelHeight) = Png.Decode(file);
            Apply();
            return true;
        }
        catch (Exception error) when (error is InvalidOperationException or ArgumentException or IndexOutOfRangeException)
        {
            return false;
        }
    }

    public byte[] EncodePng() => Png.Encode(Pixels, PixelWidth, PixelHeight);

    /// <summary>Copies an area of the active render texture, or of the screen, to a place in this texture.</summary>
    public void ReadPixels(Rect area, int x = 0, int y = 0)
    {
        int width = Math.Min((int)area.Width, PixelWidth - x);
        int height = Math.Min((int)area.Height, PixelHeight - y);
        if (Graphics.Device is not { } device || width <= 0 || height <= 0)
        {
            return;
        }

        Colour32[] read = device.ReadPixels(RenderTexture.Active, (int)area.X, (int)area.Y, width, height);
        for (int row = 0; row < height; row++)
        {
            read.AsSpan(row * width, width).CopyTo(Pixels[(((y + row) * PixelWidth) + x)..]);
        }

        Apply();
    }
}
