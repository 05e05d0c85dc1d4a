#include "gameserver/encode_video.h"

#include <QBuffer>
#include <QtEndian>

namespace {

QByteArray Numbers(std::initializer_list<quint32> values) {
  QByteArray bytes;
  for (const quint32 value : values) {
    const quint32 little = qToLittleEndian(value);
    bytes.append(reinterpret_cast<const char*>(&little), sizeof little);
  }
  return bytes;
}

QByteArray Chunk(const char* name, const QByteArray& content) {
  return name + Numbers({quint32(content.size())}) + content + QByteArray(content.size() % 2, 0);
}

QByteArray List(const char* name, const QByteArray& content) { return Chunk("LIST", name + content); }

}  // namespace

QByteArray EncodeVideo(const QList<QImage>& pictures, int perSecond) {
  QByteArray frames;
  for (const QImage& picture : pictures) {
    QByteArray frame;
    QBuffer buffer(&frame);
    picture.save(&buffer, "png", 25);  // quality 25 means zlib level 7; PNGs are always lossless
    frames += Chunk("00dc", frame);
  }
  const quint32 count = quint32(pictures.size()), rate = quint32(perSecond),
                width = quint32(pictures.first().width()), height = quint32(pictures.first().height());
  const QByteArray file =
      Chunk("avih", Numbers({1000000 / rate, 0, 0, 0, count, 0, 1, 0, width, height, 0, 0, 0, 0}));
  const QByteArray stream = Chunk("strh", "vidsMPNG" + Numbers({0, 0, 0, 1, rate, 0, count, 0, 0, 0, 0, 0})) +
                            Chunk("strf", Numbers({40, width, height, 1 | 32 << 16}) + "MPNG" +
                                              Numbers({width * height * 4, 0, 0, 0, 0}));
  return Chunk("RIFF", "AVI " + List("hdrl", file + List("strl", stream)) + List("movi", frames));
}
