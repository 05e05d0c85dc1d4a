#pragma once
#include <QString>
#include <optional>

// The app's own folders on the device, and files that are always whole.
class Files {
 public:
  // Without a "/" at the end. What lies in the cache may vanish at any time.
  static QString Persistent();
  static QString Cache();
  // Puts both folders under another one: every test plays on a fresh device.
  static void UseDevice(const QString& folder);

  // Makes both, for their owner alone, like all that this program writes from here on. False when it can't.
  static bool MakeFolders();

  // Written under a temporary name and renamed, readable by the owner only; missing folders are made.
  static bool Write(const QString& path, const QByteArray& data);
  // Nothing when there is no such file; a folder is no file.
  static std::optional<QByteArray> Read(const QString& path);

  // Any text from outside (a nickname, an id) as the name of one file; empty when there is none to be made of
  // it.
  static QString SafeName(const QString& text);
  // The same for an address: its last part, without the query.
  static QString NameInAddress(const QString& address);
};
