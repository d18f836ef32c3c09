import QtQuick
import QtQuick3D
import Ludo

// The die itself, to be turned with a finger: light grows behind it, and left alone it floats and turns.
Item {
    id: root

    required property DiceModelShowcase showcase

    width: 760
    height: 560

    Item {  // the particle effect
        scale: root.showcase.scale
        anchors.centerIn: parent

        Rays { width: 600; opacity: 0.75; anchors.centerIn: parent }
        Repeater {
            model: 14
            Picture {
                id: spark

                required property int index
                readonly property real way: index * 2.39996
                property real time

                name: "spark-gold"
                width: 40
                height: 40
                x: Math.cos(way) * (120 + 200 * time) - 20
                y: Math.sin(way) * (100 + 160 * time) - 20 - 40 * time
                rotation: index * 50 + time * 160
                scale: Math.sin(time * Math.PI) * (0.5 + (index * 0.618) % 1 * 0.7)
                SequentialAnimation on time {
                    loops: Animation.Infinite
                    PauseAnimation { duration: (spark.index * 377) % 1600 }
                    NumberAnimation { from: 0; to: 1; duration: 1900 }
                }
            }
        }
    }
    Picture {  // its shadow, smaller while it floats high
        name: "shadow"
        width: 360
        height: 84
        fillMode: Image.Stretch
        scale: root.showcase.scale * (1 - root.showcase.lift * 0.24)
        opacity: 1 - root.showcase.lift * 0.4
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -52 }
    }
    View3D {
        id: view

        property real size: 640

        width: size * Theme.sharpness / Screen.devicePixelRatio
        height: width
        scale: size / width
        anchors.centerIn: parent
        environment: SceneEnvironment {
            backgroundMode: SceneEnvironment.Transparent
            antialiasingMode: SceneEnvironment.MSAA
            antialiasingQuality: SceneEnvironment.High
        }

        PerspectiveCamera { position: Qt.vector3d(0, 96, 470); eulerRotation.x: -11.5; fieldOfView: 31 }
        DirectionalLight {
            eulerRotation: Qt.vector3d(-38, -34, 0)
            color: "#fffaf0"
            brightness: 1.35
            ambientColor: "#a09ca6"
        }
        Node {
            y: root.showcase.lift * 26 - 8
            scale: Qt.vector3d(1, 1, 1).times(root.showcase.scale)
            rotation: root.showcase.rotation
            Model {
                source: "qrc:/assets/meshes/die.mesh"
                materials: PrincipledMaterial {
                    baseColorMap: Texture {
                        sourceItem: Image { source: root.showcase.faces; mipmap: true }
                        mipFilter: Texture.Linear
                    }
                    roughness: 0.32
                    specularAmount: 0.6
                }
            }
        }
    }
    MouseArea {
        anchors.fill: parent
        preventStealing: true
        onPressed: mouse => root.showcase.OnPointerDown(Qt.point(mouse.x, mouse.y))
        onPositionChanged: mouse => root.showcase.OnPointerMove(Qt.point(mouse.x, mouse.y))
        onReleased: root.showcase.OnPointerUp()
        onCanceled: root.showcase.OnPointerUp()
    }
}
