#pragma once
#include <QObject>

#include "engine/callback.h"

struct TeamsZipModel;

// What is fetched at every launch: the list of teams and the pictures of their logos. It comes to its end
// whatever fails on the way, so that the loading screen can go on with what the device already has.
class TimeStamps : public QObject {
 public:
  explicit TimeStamps(QObject* parent) : QObject(parent) {}

  void GetLatestTimeStamps();
  bool IsLaunchDownloadFinished = false;
  Event<> OnLaunchDownloadsFinished;
  Event<int> OnSingleLaunchAPIFinished;  // by how much the loading bar grows

 private:
  void LoadPictures(const TeamsZipModel& teams);
  void Finish();
};
