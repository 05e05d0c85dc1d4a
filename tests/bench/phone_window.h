#pragma once
#include <QBuffer>
#include <QCoreApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QPainter>
#include <QTemporaryDir>
#include <QThread>
#include <cmath>

#include "api/app_config.h"
#include "api/models/user.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "shell/ui/remote_image_behaviour.h"
#include "tests/bench/bench.h"
#include "tests/samples/sample_cards.h"

// A window the size of a phone's screen, with images of cards and avatars already in the cache.
struct PhoneWindow {
  static constexpr int kCollectors = 40;

  PhoneWindow() {
    Files::SetRoot(folder.path());
    for (int i = 0; i < SampleCards::kPictures; ++i) {
      QImage card(400, 560, QImage::Format_RGB32);
      card.fill(QColor::fromHsv(i * 47 % 360, 200, 160));
      QPainter painter(&card);
      painter.setPen(QPen(Qt::white, 24));
      for (int line = 0; line < 20; ++line) painter.drawLine(line * 90 - i * 7 % 90, 0, line * 90 - 500, 560);
      painter.end();
      QByteArray data;
      QBuffer buffer(&data);
      card.save(&buffer, "JPG", 90);
      Files::Write(RemoteImageBehaviour::CacheFile(SampleCards::Picture(i)), data);
    }
    const QString avatars = AppConfig::Instance().ProfilePicsPath();
    QDir().mkpath(avatars);
    for (int i = 0; i < kCollectors; ++i) {
      QImage avatar(256, 256, QImage::Format_RGB32);
      avatar.fill(QColor::fromHsv(i * 9, 200, 200));
      avatar.save(avatars + QString("/avatar_%1.png").arg(i));
    }
    stage.Window()->show();
    QObject::connect(stage.Window(), &QQuickWindow::frameSwapped, [this] { isDrawn = true; });
  }

  static void Fill(BaseUserDetails& collector, int number) {
    collector.user_id = collector.nick_name = QString::number(number % kCollectors);
    collector.profile_picture = QString("https://league.invalid/avatar_%1.png").arg(number % kCollectors);
  }

  // Scrolls quickly at 60 frames per second, and returns the 99th percentile of the CPU time per frame, in
  // milliseconds. Measures three times and returns the lowest value, because other programs on the machine
  // can only increase it.
  double Fling(const std::function<void(double)>& scrollTo) {
    double best = HUGE_VAL, position = 0;
    for (int run = 0; run < 3; ++run) {
      QList<double> times;
      for (int frame = 0; frame < 400; ++frame) {
        QElapsedTimer timer;
        timer.start();
        const double before = ThreadCpuTime();
        isDrawn = false;
        scrollTo(position += 150);  // 9,000 canvas units (more than three screens) per second
        while (!isDrawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        times.append(ThreadCpuTime() - before);
        QThread::msleep(qMax(0LL, 16 - timer.elapsed()));
      }
      best = qMin(best, Percentile(times, 0.99));
    }
    return best;
  }

  QTemporaryDir folder;
  Stage stage{{540, 960}};
  bool isDrawn = false;
};
