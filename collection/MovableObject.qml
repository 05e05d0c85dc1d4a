import QtQuick
import Ui

CardFace { enabled: false; transformOrigin: Item.TopLeft }
