#include <gtest/gtest.h>

#include <QDir>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QSignalSpy>
#include <QTest>

#include "engine/button.h"
#include "engine/markup.h"
#include "engine/stage.h"

namespace {

// A stage with one template on it, made from its text.
struct Screen {
  explicit Screen(const QByteArray& qml) {
    QQmlComponent component(stage.Qml());
    component.setData("import QtQuick\nimport Engine\nimport Ui\n" + qml,
                      QUrl(QStringLiteral("qrc:/test.qml")));
    root = qobject_cast<QQuickItem*>(component.create());
    if (!root) qFatal("%s", qPrintable(component.errorString()));
    root->setParentItem(stage.Canvas());
    stage.Window()->show();
    (void)QTest::qWaitForWindowExposed(stage.Window());
  }
  template <class T>
  T* Find(const char* name) {
    return root->findChild<T*>(QString::fromLatin1(name));
  }

  Stage stage{{540, 960}};
  QQuickItem* root = nullptr;
};

}  // namespace

TEST(Markup, TurnsTheMarksIntoQtsAndLeavesTheRestAsText) {
  const struct {
    const char *text, *styled, *plain;
  } cases[] = {
      {"plain > text", "plain > text", "plain > text"},
      {"<color=#F99D30>a</color>", "<font color=\"#fff99d30\">a</font>", "a"},
      {"<COLOR=#F99D3080>A</COLOR>", "<font color=\"#80f99d30\">A</font>", "A"},
      {"<color=red><b>a</b></color>", "<font color=\"#ffff0000\"><b>a</b></font>", "a"},
      {"<b>open", "<b>open</b>", "open"},
      {"a</b> <3 <img src=x>", "a&lt;/b&gt; &lt;3 &lt;img src=x&gt;", "a</b> <3 <img src=x>"},
      {"<color=nonsense>a", "&lt;color=nonsense&gt;a", "<color=nonsense>a"},
      {"<i>two\nlines</i>", "<i>two<br>lines</i>", "two\nlines"},
      {"<size=40>a</size>", "<span style=\"font-size:40px\">a</span>", "a"},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(Markup::ToStyled(c.text).text.toStdString(), c.styled);
    EXPECT_EQ(Markup::Plain(c.text).toStdString(), c.plain);
  }
  const QString nickname = "<b>&lt;Tom</b>";
  EXPECT_EQ(Markup::Plain("<i>" + Markup::Escape(nickname) + "</i>"), nickname);
}

TEST(Widgets, StandOnOnePageToLookAt) {
  QFile file(QStringLiteral(SOURCE_DIR "/tests/Gallery.qml"));
  ASSERT_TRUE(file.open(QIODevice::ReadOnly));
  Screen screen(file.readAll());
  screen.stage.Window()->resize(1080, 1920);
  auto* button = screen.Find<Button>("proceed");
  QSignalSpy clicks(button, &Button::clicked);
  QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {},
                    button->mapToScene({button->width() / 2, button->height() / 2}).toPoint());
  EXPECT_EQ(clicks.count(), 1);
  QDir().mkpath(QStringLiteral(SOURCE_DIR "/build/pictures"));
  EXPECT_TRUE(screen.stage.Window()->grabWindow().save(QStringLiteral(SOURCE_DIR "/build/pictures/gallery.png")));
}
