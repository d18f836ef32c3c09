import QtQuick
import QtQuick3D
import Ludo

// An ivory die. `show(number)` turns that side up after a throw; opposite sides sum to 7.
View3D {
    id: root

    property int number: 6
    property vector3d tumble: Qt.vector3d(0, 0, 0)  // added turn, in degrees, while it rolls

    // the turn that brings each side to the top
    readonly property var upright: ({
        1: Qt.vector3d(0, 0, 0), 6: Qt.vector3d(180, 0, 0), 2: Qt.vector3d(-90, 0, 0),
        5: Qt.vector3d(90, 0, 0), 3: Qt.vector3d(0, 0, 90), 4: Qt.vector3d(0, 0, -90)
    })

    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Transparent
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.High
    }

    PerspectiveCamera { position: Qt.vector3d(0, 470, 190); eulerRotation.x: -68; fieldOfView: 20 }
    DirectionalLight { eulerRotation: Qt.vector3d(-62, -38, 0); color: "#fffaf0"; brightness: 1.0; ambientColor: "#807c84" }

    Node {
        eulerRotation.y: 32
        Node {
            eulerRotation: root.tumble
            Model {
                source: "qrc:/assets/meshes/die.mesh"
                eulerRotation: root.upright[root.number]
                materials: PrincipledMaterial {
                    baseColorMap: Texture { source: Theme.picture("die-atlas") }
                    roughness: 0.32
                    specularAmount: 0.6
                }
            }
        }
    }

    function show(side) {
        number = side
        roll.restart()
    }
    Vector3dAnimation on tumble {
        id: roll

        running: false
        from: Qt.vector3d(-720, 360, 540)
        to: Qt.vector3d(0, 0, 0)
        duration: 700
        easing.type: Easing.OutCubic
    }
}
