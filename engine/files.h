#pragma once
#include <QString>
#include <optional>

// Finds the app's folders on the device, and reads and writes files.
class Files {
 public:
  // The folders for permanent and cached files, without a trailing slash. The system may delete files in the
  // cache at any time.
  static QString Persistent();
  static QString Cache();
  // Makes the app store all its files in subfolders of `folder`, for example in tests.
  static void SetRoot(const QString& folder);

  // Creates Persistent() and Cache() with owner-only permissions, which also apply to all files that the app
  // creates later. Returns false on failure.
  static bool MakeFolders();

  // Writes a file atomically, creating missing folders. Only the current system user can read the file.
  // Returns false on failure.
  static bool Write(const QString& path, const QByteArray& data);
  // Like Write(), but doesn't wait for the disk. Use it only for files that can be downloaded again, because
  // a power failure can leave them empty or incomplete.
  static bool WriteDownload(const QString& path, const QByteArray& data);
  // Returns std::nullopt if the file doesn't exist, can't be read, or is a folder.
  static std::optional<QByteArray> Read(const QString& path);

  // Turns any text, such as a nickname or an ID from the server, into a safe file name. Returns an empty
  // string for "." and "..", which can't be made safe.
  static QString SafeName(const QString& text);
  // Returns a safe file name for a URL: the last part of its path, without the query.
  static QString FileNameFromUrl(const QString& url);
};
