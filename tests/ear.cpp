#include <QFile>
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numeric>

#include "shell/sounds.h"

// Listens to a tour that tools/hear.sh has recorded. Most of its taps sound alone, and must be heard whole.
int main(int, char** arguments) {
  QFile file(QString::fromLocal8Bit(arguments[1]));
  if (!file.open(QFile::ReadOnly)) return 2;
  const QByteArray bytes = file.readAll();
  const auto* heard = reinterpret_cast<const qint16*>(bytes.constData());

  constexpr int kStep = AudioClip::kRate / 11025;
  const AudioClip clip = Sounds::Load(QStringLiteral("button_tap"));
  std::vector<double> tap;
  for (auto at = clip.Samples().begin(); clip.Samples().end() - at >= kStep; at += kStep)
    tap.push_back(std::accumulate(at, at + kStep, 0.0) / kStep);
  const double power = std::inner_product(tap.begin(), tap.end(), tap.begin(), 0.0);

  const auto peak = std::max_element(tap.begin(), tap.end()) - tap.begin();

  int count = 0;
  for (const auto *at = heard, *end = heard + bytes.size() / 2; end - at >= qsizetype(tap.size()); ++at) {
    if (at[peak] < tap[size_t(peak)] / 2) continue;
    const double likeness = std::inner_product(tap.begin(), tap.end(), at, 0.0) / power;
    if (likeness < 0.8) continue;
    const double heardPower = std::inner_product(at, at + tap.size(), at, 0.0) / power;
    if (likeness < 0.95 * std::sqrt(heardPower)) continue;
    ++count;
    at += tap.size();
  }
  constexpr int kEnough = 30;  // of some 45
  std::printf("%d taps of the tour were heard whole.\n", count);
  if (count >= kEnough) return 0;
  std::printf("That is less than %d: the game's sound has holes, or is gone.\n", kEnough);
  return 1;
}
