#include "app/hand.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QKeyEvent>
#include <QMouseEvent>
#include <QRegularExpression>
#include <QTimer>
#include <QVariantAnimation>

#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/node.h"
#include "engine/scroll_view.h"
#include "engine/stage.h"
#include "shell/ui/table_view_cell.h"

namespace {

constexpr int kFrame = 16;
// how long to wait for pending requests and background tasks, in milliseconds of real time
constexpr int kTimeout = 20'000;

QString Plain(QString text) {
  static const QRegularExpression breaks(QStringLiteral("<br/?>"), QRegularExpression::CaseInsensitiveOption);
  static const QRegularExpression tags(QStringLiteral("<[^>]*>"));
  text.replace(breaks, QStringLiteral("\n")).remove(tags);
  return text.replace(QLatin1String("&lt;"), QLatin1String("<"))
      .replace(QLatin1String("&gt;"), QLatin1String(">"))
      .replace(QLatin1String("&nbsp;"), QLatin1String(" "))
      .replace(QLatin1String("&quot;"), QLatin1String("\""))
      .replace(QLatin1String("&amp;"), QLatin1String("&"));
}

// Calls `visit` for all visible items in drawing order, so the topmost item comes last.
void Walk(QQuickItem* item, const std::function<void(QQuickItem*)>& visit) {
  if (!item->isVisible() || item->opacity() < 0.05) return;
  visit(item);
  QList<QQuickItem*> children = item->childItems();
  std::ranges::stable_sort(children, {}, &QQuickItem::z);
  for (QQuickItem* child : children) Walk(child, visit);
}

QString TextOf(const QQuickItem* item) {
  const QVariant text = item->property("text");
  return text.typeId() == QMetaType::QString ? Plain(text.toString()) : QString();
}

bool IsOnScreen(const QQuickItem* item) {
  QQuickItem* canvas = Stage::Get()->Canvas();
  return canvas->contains(canvas->mapFromItem(item, item->boundingRect().center()));
}

void Send(QEvent::Type type, QPointF at, Qt::MouseButtons buttons) {
  QQuickWindow* window = Stage::Get()->Window();
  const Qt::MouseButton button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
  QMouseEvent event(type, at, window->mapToGlobal(at), button, buttons, Qt::NoModifier);
  event.setTimestamp(quint64(Clock::SinceStart()));
  QCoreApplication::sendEvent(window, &event);
}

void SendKey(QEvent::Type type, int key, const QString& text = {}, bool isRepeated = false) {
  QKeyEvent event(type, key, Qt::NoModifier, text, isRepeated);
  event.setTimestamp(quint64(Clock::SinceStart()));
  QCoreApplication::sendEvent(Stage::Get()->Window(), &event);
}

// Finds an item by its text or object name. Prefers exact matches to partial ones, and then the topmost item.
QQuickItem* FindIn(QQuickItem* place, const QString& text) {
  QQuickItem *exactMatch = nullptr, *partialMatch = nullptr;
  Walk(place, [&](QQuickItem* item) {
    const QString shown = TextOf(item);
    const bool isNamed = item->objectName() == text;
    if ((!isNamed && !shown.contains(text, Qt::CaseInsensitive)) || !IsOnScreen(item)) return;
    (isNamed || shown.compare(text, Qt::CaseInsensitive) == 0 ? exactMatch : partialMatch) = item;
  });
  return exactMatch ? exactMatch : partialMatch;
}

// Returns the area that a label's text covers, which is often smaller than the label.
QRectF TextAreaOf(const QQuickItem* text) {
  const int alignment =
      text->property("horizontalAlignment").toInt() | text->property("verticalAlignment").toInt();
  const QSizeF size(text->property("contentWidth").toDouble(), text->property("contentHeight").toDouble());
  const QSizeF free = text->size() - size;
  const double left = alignment & Qt::AlignRight ? 1 : alignment & Qt::AlignHCenter ? 0.5 : 0;
  const double top = alignment & Qt::AlignBottom ? 1 : alignment & Qt::AlignVCenter ? 0.5 : 0;
  const QPointF at(free.width() * left, free.height() * top);
  return Stage::Get()->Canvas()->mapRectFromItem(text, QRectF(at, size));
}

QPointF CenterOf(const QQuickItem* item) {
  return Stage::Get()->Canvas()->mapFromItem(item, item->boundingRect().center());
}

QQuickItem* TouchedAtCenterOf(const QQuickItem* item) {
  return HitTest(Stage::Get()->Canvas(), item->mapToScene(item->boundingRect().center()));
}

bool IsCoveredBy(const QQuickItem* touched, const QQuickItem* item) {
  if (!touched || touched == item || touched->isAncestorOf(item) || item->isAncestorOf(touched)) return false;
  // An item isn't covered if it is drawn above the item that receives the tap. For example, a placeholder is
  // drawn above its input field.
  QQuickItem* topmost = nullptr;
  Walk(Stage::Get()->Canvas(), [&](QQuickItem* other) {
    if (other == item || other == touched) topmost = other;
  });
  return topmost != item;
}

// Returns the topmost list that can still be scrolled down, or nullptr.
ScrollView* ListToScroll() {
  ScrollView* topmost = nullptr;
  Walk(Stage::Get()->Canvas(), [&](QQuickItem* item) {
    auto* view = qobject_cast<ScrollView*>(item);
    if (!view || !view->isVertical || view->Offset().y() >= view->MaxOffset().y()) return;
    QQuickItem* touched = HitTest(Stage::Get()->Canvas(), view->mapToScene(view->boundingRect().center()));
    if (touched && (touched == view || view->isAncestorOf(touched))) topmost = view;
  });
  return topmost;
}

}  // namespace

// Advances QML animations in step with the app's clock.
class Hand::Stepper : public QAnimationDriver {
 public:
  Stepper() {
    install();
    keepAlive_.setLoopCount(-1);
    keepAlive_.start();
  }
  ~Stepper() override { uninstall(); }
  void advance() override { advanceAnimation(); }
  qint64 elapsed() const override { return Clock::SinceStart(); }

 private:
  // An endless animation that changes nothing. Without it, Qt would stop the animation driver whenever no
  // animation is running, and the next animation would jump to its end.
  QVariantAnimation keepAlive_;
};

Hand::Hand(Time time) {
  if (time == Time::Running) return;
  if (!Clock::IsSimulated()) Clock::Simulate(QDateTime::currentMSecsSinceEpoch());
  stepper_ = std::make_unique<Stepper>();
}

Hand::~Hand() = default;

void Hand::CatchUp() {
  if (!stepper_) return;
  QElapsedTimer stopwatch;
  stopwatch.start();
  QCoreApplication::processEvents();
  // This timer wakes up processEvents() regularly, so that the loop notices the timeout. Passing a time limit
  // to processEvents() instead would make it poll continuously.
  QTimer wake;
  wake.callOnTimeout([] {});
  wake.start(5);
  while (PendingWork::Count() > countStuckRequests() && stopwatch.elapsed() < kTimeout)
    QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}

void Hand::Wait(double seconds) {
  if (!stepper_) {
    QEventLoop loop;
    QTimer::singleShot(int(seconds * 1000), Qt::PreciseTimer, &loop, &QEventLoop::quit);
    loop.exec();
    return;
  }
  // For longer waits, advance the simulated clock in larger steps, which takes less real time.
  const int frame = seconds < 1 ? kFrame : 3 * kFrame;
  for (double waited = 0; waited < seconds * 1000; waited += frame) {
    CatchUp();
    Frames::Step(frame);
    stepper_->advance();
  }
  CatchUp();
}

bool Hand::WaitUntil(const std::function<bool()>& condition, double seconds) {
  CatchUp();
  for (double waited = 0; !condition(); waited += kFrame / 1000.0) {
    if (waited > seconds) return false;
    Wait(kFrame / 1000.0);
  }
  return true;
}

QStringList Hand::Texts() const {
  QStringList texts;
  Walk(Stage::Get()->Canvas(), [&](QQuickItem* item) {
    const QString text = TextOf(item);
    if (!text.isEmpty() && !texts.contains(text) && IsOnScreen(item)) texts << text;
  });
  return texts;
}

QQuickItem* Hand::Find(const QString& text, const QString& row) const {
  if (row.isEmpty()) return FindIn(Stage::Get()->Canvas(), text);
  for (QQuickItem* place = Find(row); place; place = place->parentItem()) {
    if (QQuickItem* found = FindIn(place, text)) return found;
    // stop here, so that a match in another row isn't returned
    if (qobject_cast<TableViewCell*>(place)) break;
  }
  return nullptr;
}

bool Hand::SeesLine(const QString& text) const {
  QList<QQuickItem*> labels, starts;
  Walk(Stage::Get()->Canvas(), [&](QQuickItem* item) {
    const QString label = item->inherits("QQuickText") ? TextOf(item) : QString();
    if (label.isEmpty() || !IsOnScreen(item)) return;
    labels << item;
    if (text.startsWith(label + ' ', Qt::CaseInsensitive)) starts << item;
  });
  return std::ranges::any_of(starts, [&](const QQuickItem* start) {
    const QRectF first = TextAreaOf(start);
    QMap<double, QString> line;
    for (const QQuickItem* label : labels) {
      const QRectF area = TextAreaOf(label);
      const double distance = std::abs(area.center().y() - first.center().y());
      if (area.left() >= first.left() && distance < qMin(area.height(), first.height()) / 2 &&
          !IsCoveredBy(TouchedAtCenterOf(label), label))
        line[area.left()] = TextOf(label);
    }
    return (line.values().join(' ') + ' ').startsWith(text + ' ', Qt::CaseInsensitive);
  });
}

bool Hand::CanTap(const QString& text, const QString& row) const {
  const QQuickItem* item = Find(text, row);
  const QQuickItem* touched = item ? TouchedAtCenterOf(item) : nullptr;
  return touched && !IsCoveredBy(touched, item);
}

bool Hand::Tap(const QString& text, const QString& row) {
  // If the previous tap made a new item appear here, the app ignores taps on it for half a second, to prevent
  // accidental double taps. Wait that long.
  WaitUntil([&] {
    const QQuickItem* item = Find(text, row);
    return !item || !Stage::Get()->IsAccidentalTap(item->mapToScene(item->boundingRect().center()),
                                                   quint64(Clock::SinceStart()));
  });
  if (!CanTap(text, row)) return false;
  QQuickItem* item = Find(text, row);
  // In simulated time, layouts may be outdated, because they are only updated when a frame is drawn. Update
  // them now, to tap the item at its current position.
  for (QQuickItem* place = item; place; place = place->parentItem()) place->ensurePolished();
  TapAt(CenterOf(item));
  return true;
}

bool Hand::DoubleTap(const QString& text) {
  if (!CanTap(text)) return false;
  const QPointF at = CenterOf(Find(text));
  TapAt(at);
  Wait(0.15);
  TapAt(at);
  return true;
}

void Hand::TapAt(QPointF onCanvas) {
  const QPointF at = Stage::Get()->Canvas()->mapToScene(onCanvas);
  Send(QEvent::MouseButtonPress, at, Qt::LeftButton);
  Wait(0.05);
  Send(QEvent::MouseButtonRelease, at, Qt::NoButton);
  Wait(0.05);
}

void Hand::Drag(QPointF from, QPointF to, double seconds) {
  const auto at = [&](double progress) {
    return Stage::Get()->Canvas()->mapToScene(from + (to - from) * progress);
  };
  Send(QEvent::MouseButtonPress, at(0), Qt::LeftButton);
  const int steps = qMax(2, int(seconds * 1000 / kFrame));
  for (int step = 1; step <= steps; ++step) {
    Wait(kFrame / 1000.0);
    Send(QEvent::MouseMove, at(double(step) / steps), Qt::LeftButton);
  }
  Send(QEvent::MouseButtonRelease, at(1), Qt::NoButton);
  Wait(kFrame / 1000.0);
}

bool Hand::Swipe(const QString& text, QPointF distance) {
  CatchUp();
  if (!CanTap(text)) return false;
  const QPointF from = CenterOf(Find(text));
  Drag(from, from + distance);
  return true;
}

bool Hand::ScrollTo(const QString& text) {
  CatchUp();
  while (!CanTap(text)) {
    const QPointer<ScrollView> list = ListToScroll();
    if (!list) return false;
    const QPointF from = CenterOf(list), distance(0, list->height() * 0.4);
    Drag(from, from - distance, 0.5);
    WaitUntil([&] { return CanTap(text) || !list || !list->IsMoving(); });
    if (list) list->Stop();
  }
  return true;
}

bool Hand::Type(const QString& field, const QString& text) {
  if (!Tap(field)) return false;
  QQuickItem* focused = Stage::Get()->Window()->activeFocusItem();
  if (!focused || !QMetaObject::invokeMethod(focused, "selectAll")) return false;
  const auto press = [](int key, const QString& letter = {}) {
    SendKey(QEvent::KeyPress, key, letter);
    SendKey(QEvent::KeyRelease, key, letter);
  };
  if (text.isEmpty()) press(Qt::Key_Delete);
  for (const QChar letter : text) press(letter == QLatin1Char('\n') ? Qt::Key_Return : Qt::Key_A, letter);
  Wait(0.05);
  return true;
}

void Hand::Press(Qt::Key key, double seconds) {
  SendKey(QEvent::KeyPress, key);
  for (Wait(0.05); seconds > 0.05; seconds -= 0.05) {
    SendKey(QEvent::KeyPress, key, {}, true);
    Wait(0.05);
  }
  SendKey(QEvent::KeyRelease, key);
  Wait(0.05);
}

bool Hand::TakePicture(const QString& file) {
  // The first frame only requests the card images, which are drawn on background threads. The second frame
  // shows them.
  Stage::Get()->Window()->grabWindow();
  CatchUp();
  // For PNG files, a quality of 90 means little compression, which saves time.
  return Stage::Get()->Window()->grabWindow().save(file, nullptr, 90);
}
