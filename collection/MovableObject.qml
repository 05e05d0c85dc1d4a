import QtQuick
import Ui

CardFace { enabled: false }
