import QtQuick
import Ludo

Item {
    required property InventoryPage screen

    EmptyNote { text: Theme.text("General", "coming_soon") }
}
