#include "cardhunter/ground_painter.h"

#include <QThreadPool>
#include <cmath>
#include <cstring>
#include <functional>
#include <latch>

namespace {

// Blends two colors. `weight` is the share of the second one, from 0 to 256.
inline QRgb Mix(QRgb a, QRgb b, uint weight) {
  const uint odd = ((a & 0xff00ff) * (256 - weight) + (b & 0xff00ff) * weight) >> 8 & 0xff00ff,
             even = (a >> 8 & 0xff00ff) * (256 - weight) + (b >> 8 & 0xff00ff) * weight;
  return odd | (even & 0xff00ff00);
}

QRgb* PixelRow(QImage& image, int y) { return reinterpret_cast<QRgb*>(image.scanLine(y)); }
const QRgb* PixelRow(const QImage& image, int y) {
  return reinterpret_cast<const QRgb*>(image.constScanLine(y));
}

// Adds a one-pixel border that repeats the image's edge, so that the outermost pixels can be interpolated.
QImage WithBorder(const QImage& image) {
  QImage edged(image.size() + QSize(2, 2), QImage::Format_RGB32);
  for (int y = 0; y < edged.height(); ++y) {
    const QRgb* from = PixelRow(image, qBound(0, y - 1, image.height() - 1));
    QRgb* to = PixelRow(edged, y);
    std::copy_n(from, image.width(), to + 1);
    to[0] = from[0];
    to[image.width() + 1] = from[image.width() - 1];
  }
  return edged;
}

QImage Halved(const QImage& image) {
  // Rounds odd sizes down. `image.size() / 2` would round them up, and the loop would read past the image's
  // edge.
  QImage half(image.width() / 2, image.height() / 2, QImage::Format_RGB32);
  for (int y = 0; y < half.height(); ++y) {
    const QRgb *upper = PixelRow(image, 2 * y), *lower = PixelRow(image, 2 * y + 1);
    QRgb* to = PixelRow(half, y);
    for (int x = 0; x < half.width(); ++x, upper += 2, lower += 2)
      to[x] = Mix(Mix(upper[0], upper[1], 128), Mix(lower[0], lower[1], 128), 128);
  }
  return half;
}

// The color channels of up to two pixels, so that all of them are processed at once.
using Channels = quint16 __attribute__((vector_size(16)));

inline Channels ToChannels(quint64 pixels) {
  using Bytes = quint8 __attribute__((vector_size(16)));
  using Pairs = quint64 __attribute__((vector_size(16)));
  return Channels(__builtin_shufflevector(Bytes(Pairs{pixels}), Bytes{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20, 5,
                                          21, 6, 22, 7, 23));
}

inline Channels Repeat(quint16 value) {
  return Channels{value, value, value, value, value, value, value, value};
}

// Returns the color of the first pixel.
inline QRgb ToColor(Channels channels) {
  using Pixel = quint8 __attribute__((vector_size(4)));
  const Pixel pixel = __builtin_convertvector(__builtin_shufflevector(channels, channels, 0, 1, 2, 3), Pixel);
  QRgb color;
  std::memcpy(&color, &pixel, sizeof color);
  return color;
}

// Like Mix() for colors. If b is less than a, the difference wraps around, but so does the sum, which makes
// the result correct again.
inline Channels Mix(Channels a, Channels b, Channels weight) { return ((a << 8) + (b - a) * weight) >> 8; }

// Interpolates between four neighboring pixels. `pixel` points to the top-left one. `u` and `v` are the
// distances from it in 65,536ths of a pixel. The result is the first pixel of the returned channels.
inline Channels Interpolate(const QRgb* pixel, int pitch, Channels u, Channels v) {
  quint64 upper, lower;
  std::memcpy(&upper, pixel, sizeof upper);
  std::memcpy(&lower, pixel + pitch, sizeof lower);
  const Channels left = Mix(ToChannels(upper), ToChannels(lower), v >> 8),
                 right = __builtin_shufflevector(left, left, 4, 5, 6, 7, 4, 5, 6, 7);
  return Mix(left, right, u >> 8);
}

// The ground shown by a row of screen pixels. The pixels are evenly spaced on the ground, because the camera
// never tilts sideways.
struct GroundRow {
  QPointF start, step;  // position of the first pixel and offset to the next one, in meters
  QPointF down;         // offset to the next row, in meters
};

// Paints part of a screen row, from pixel `from` up to, but not including, `to`. The ground outside the map
// image's area shows mirrored copies, which isn't noticeable that far away.
void Paint(QRgb* pixels, int from, int to, const GroundRow& ground, const GroundImage& map) {
  if (from >= to) return;
  const auto& [mipmaps, area] = map;
  const double pixelsPerMeter = (mipmaps.first().width() - 2) / area.width();
  // In perspective, a screen pixel covers more ground in depth than in width, so several samples are
  // averaged.
  const double pixelsAcross = std::hypot(ground.step.x(), ground.step.y()) * pixelsPerMeter,
               pixelsDeep = std::hypot(ground.down.x(), ground.down.y()) * pixelsPerMeter;
  const int samples = qBound(1, int(std::lround(pixelsDeep / pixelsAcross)), 4);
  const int level = qBound(0, int(std::lround(std::log2(qMax(pixelsAcross, pixelsDeep / samples)))),
                           int(mipmaps.size()) - 1);
  const QImage& image = mipmaps[level];
  const int width = image.width() - 2, height = image.height() - 2, pitch = int(image.bytesPerLine() / 4);
  const QPointF scale(width / area.width(), height / area.height());
  const double stepX = ground.step.x() * scale.x(), stepY = ground.step.y() * scale.y();
  constexpr double kFixed = 65536;

  for (int sample = 0; sample < samples; ++sample) {
    const QPointF offset = ground.start + ground.down * ((sample + 0.5) / samples - 0.5) - area.topLeft();
    const double startX = offset.x() * scale.x(), startY = offset.y() * scale.y();
    const Channels weight = Repeat(quint16(256 / (sample + 1)));
    for (int x = from; x < to;) {
      const double column = std::floor((startX + x * stepX) / width),
                   row = std::floor((startY + x * stepY) / height);
      const auto findEnd = [&](double start, double step, double low, double size) {
        return step > 0 ? (low + size - start) / step : step < 0 ? (low - start) / step : to;
      };
      const double copyEnd =
          qMin(findEnd(startX, stepX, column * width, width), findEnd(startY, stepY, row * height, height));
      const int end = copyEnd < to ? qMax(x + 1, int(std::ceil(copyEnd))) : to;
      const auto toFixedPoint = [](double position, double copy, int size) {
        const double within = qBound(0.0, position - copy * size, double(size));
        return int(((std::fmod(copy, 2) != 0 ? size - within : within) + 0.5) * kFixed);
      };
      int u = toFixedPoint(startX + x * stepX, column, width),
          v = toFixedPoint(startY + x * stepY, row, height);
      const int du = int(std::fmod(column, 2) != 0 ? -stepX * kFixed : stepX * kFixed),
                dv = int(std::fmod(row, 2) != 0 ? -stepY * kFixed : stepY * kFixed);
      const auto* imagePixels = reinterpret_cast<const QRgb*>(image.constBits());
      Channels uFraction = Repeat(quint16(u)), vFraction = Repeat(quint16(v));
      const Channels uStep = Repeat(quint16(du)), vStep = Repeat(quint16(dv));
      for (; x < end; ++x, u += du, v += dv, uFraction += uStep, vFraction += vStep) {
        Channels color =
            Interpolate(imagePixels + (v >> 16) * pitch + (u >> 16), pitch, uFraction, vFraction);
        if (sample) color = Mix(ToChannels(pixels[x]), color, weight);
        pixels[x] = ToColor(color);
      }
    }
  }
}

// Returns the half-open range of pixels in a screen row that show `area`.
std::pair<int, int> CoveredPixels(const QRectF& area, const GroundRow& ground, int width) {
  double from = 0, to = width;
  const auto limit = [&](double start, double step, double low, double high) {
    if (std::abs(step) < 1e-9) {
      if (start < low || start > high) to = 0;
      return;
    }
    from = qMax(from, qMin((low - start) / step, (high - start) / step));
    to = qMin(to, qMax((low - start) / step, (high - start) / step));
  };
  limit(ground.start.x(), ground.step.x(), area.left(), area.right());
  limit(ground.start.y(), ground.step.y(), area.top(), area.bottom());
  // If no pixel in this row shows `area`, return now, because `from` and `to` may be outside the range of an
  // int.
  if (from >= to) return {0, 0};
  const int begin = int(std::ceil(from)), end = int(to);
  return begin < end ? std::pair(begin, end) : std::pair(0, 0);
}

// Calls `paint` for every row, on several threads. Returns when all rows are done.
void PaintRowsInParallel(int rows, const std::function<void(int)>& paint) {
  // Neighboring rows show the same part of an image. Painting them on the same thread keeps that part in the
  // CPU cache.
  constexpr int kRowsPerBlock = 16;
  static QThreadPool painters;
  const int threads = qBound(1, QThread::idealThreadCount(), 8);
  std::latch done(threads - 1);
  const std::function<void(int)> paintShare = [&](int thread) {
    // Waking a thread takes long, so each one wakes only two others.
    for (const int next : {2 * thread + 1, 2 * thread + 2})
      if (next < threads)
        painters.start([&, next] {
          paintShare(next);
          done.count_down();
        });
    for (int y = 0; y < rows; ++y)
      if (y / kRowsPerBlock % threads == thread) paint(y);
  };
  paintShare(0);
  done.wait();
}

}  // namespace

QList<QImage> MipmapsOf(QImage image) {
  QList<QImage> levels;
  for (; image.width() > 4; image = Halved(image)) levels << WithBorder(image);
  return levels;
}

QImage PaintGround(const QSize& size, const QTransform& screenToGround, const GroundImage& wide,
                   const GroundImage& close) {
  QImage screen(size, QImage::Format_RGB32);
  auto* firstPixel = reinterpret_cast<QRgb*>(screen.bits());
  const auto paint = [&, pitch = screen.bytesPerLine() / 4](int y) {
    const QPointF start = screenToGround.map(QPointF(0.5, y + 0.5)),
                  end = screenToGround.map(QPointF(screen.width() + 0.5, y + 0.5)),
                  center(screen.width() / 2.0, y + 0.5);
    const GroundRow ground{start, (end - start) / screen.width(),
                           screenToGround.map(center + QPointF(0, 1)) - screenToGround.map(center)};
    const auto [from, to] =
        close.mipmaps.isEmpty() ? std::pair(0, 0) : CoveredPixels(close.area, ground, screen.width());
    QRgb* pixels = firstPixel + y * pitch;
    Paint(pixels, 0, from, ground, wide);
    if (from < to) Paint(pixels, from, to, ground, close);
    Paint(pixels, to, screen.width(), ground, wide);
  };
  PaintRowsInParallel(screen.height(), paint);
  return screen;
}
