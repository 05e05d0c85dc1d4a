#include <QFile>
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numeric>

#include "shell/sounds.h"

// Counts the button taps that are fully audible in a recording of the app's automatic tour, made by
// tools/hear.sh. Most taps don't overlap with other sounds, so a low count means that the game's sound has
// gaps.
int main(int, char** arguments) {
  QFile file(QString::fromLocal8Bit(arguments[1]));
  if (!file.open(QFile::ReadOnly)) return 2;
  const QByteArray bytes = file.readAll();
  const auto* recording = reinterpret_cast<const qint16*>(bytes.constData());

  constexpr int kStep = AudioClip::kRate / 11025;
  const AudioClip clip = Sounds::Load(QStringLiteral("button_tap"));
  std::vector<double> tap;
  for (auto at = clip.Samples().begin(); clip.Samples().end() - at >= kStep; at += kStep)
    tap.push_back(std::accumulate(at, at + kStep, 0.0) / kStep);
  const double tapEnergy = std::inner_product(tap.begin(), tap.end(), tap.begin(), 0.0);

  const auto peak = std::max_element(tap.begin(), tap.end()) - tap.begin();

  int count = 0;
  for (const auto *at = recording, *end = recording + bytes.size() / 2; end - at >= qsizetype(tap.size());
       ++at) {
    if (at[peak] < tap[size_t(peak)] / 2) continue;
    const double correlation = std::inner_product(tap.begin(), tap.end(), at, 0.0) / tapEnergy;
    if (correlation < 0.8) continue;
    const double recordedEnergy = std::inner_product(at, at + tap.size(), at, 0.0) / tapEnergy;
    if (correlation < 0.95 * std::sqrt(recordedEnergy)) continue;
    ++count;
    at += tap.size();
  }
  constexpr int kMinCount = 30;  // the tour has about 45 taps, but other sounds drown out some of them
  std::printf("%d complete taps were heard in the tour.\n", count);
  if (count >= kMinCount) return 0;
  std::printf("Expected at least %d: the game's sound has gaps or is missing.\n", kMinCount);
  return 1;
}
