/*
 * Forwards each call to the matching .NET member. It holds no state and catches nothing, so
 * exceptions reach the caller as the platform throws them. The nested classes reuse platform
 * names, so the bodies must spell out the System namespace; a bare File or Delegate would mean the
 * nested class.
 */
using System.Reflection;

namespace Kivo;

/// <summary>The framework's one doorway to the platform's files, encodings and delegates.</summary>
public static class KivoSystem
{
    public static class Delegate
    {
        public static System.Delegate CreateDelegate(Type type, MethodInfo method) =>
            System.Delegate.CreateDelegate(type, method);
    }

    public static class IO
    {
        public static class File
        {
            public static bool Exists(string path) => System.IO.File.Exists(path);

            /// <summary>
            /// A missing file is no error, but a missing folder in the path is.
            /// </summary>
            public static void Delete(string path) => System.IO.File.Delete(path);

            public static byte[] ReadAllBytes(string path) => System.IO.File.ReadAllBytes(path);

            public static void WriteAllBytes(string path, byte[] bytes) => System.IO.File.WriteAllBytes(path, bytes);

            public static string ReadAllText(string path) => System.IO.File.ReadAllText(path);

            /// <summary>
            /// Writes UTF-8 without a byte order mark; the overload that takes an encoding writes
            /// that encoding's mark, if it has one.
            /// </summary>
            public static void WriteAllText(string path, string contents) => System.IO.File.WriteAllText(path, contents);

            public static void WriteAllText(string path, string contents, System.Text.Encoding encoding) =>
                System.IO.File.WriteAllText(path, contents, encoding);
        }

        public static class Directory
        {
            public static bool Exists(string path) => System.IO.Directory.Exists(path);

            public static void CreateDirectory(string path) => System.IO.Directory.CreateDirectory(path);

            /// <summary>
            /// Throws unless the folder is empty, so its contents must be deleted first.
            /// </summary>
            public static void Delete(string path) => System.IO.Directory.Delete(path);

            /// <summary>
            /// Looks in this folder only, not in those below it.
            /// </summary>
            public static string[] GetFiles(string path, string searchPattern) =>
                System.IO.Directory.GetFiles(path, searchPattern);
        }
    }

    public static class Text
    {
        public static class Encoding
        {
            public static System.Text.Encoding ASCII => System.Text.Encoding.ASCII;

            public static System.Text.Encoding Unicode => System.Text.Encoding.Unicode;
        }
    }
}
