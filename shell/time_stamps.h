#pragma once
#include <QObject>

#include "engine/callback.h"

struct TeamsZipModel;

// Downloads the list of teams and their logos at each launch. Always finishes, even after a failure, so that
// the loading screen can continue with the files from earlier launches.
class TimeStamps : public QObject {
 public:
  explicit TimeStamps(QObject* parent) : QObject(parent) {}

  void GetLatestTimeStamps();
  bool IsLaunchDownloadFinished = false;
  Event<> OnLaunchDownloadsFinished;
  Event<int> OnSingleLaunchAPIFinished;  // passes the percentage to add to the loading bar

 private:
  void LoadPictures(const TeamsZipModel& teams);
  void Finish();
};
