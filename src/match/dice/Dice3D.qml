import QtQuick
import QtQuick3D
import Ludo

// The die, drawn as sharp as it is seen and only while it moves. The view is twice as wide as the resting die, so
// that a throw has room. While it is out of sight it draws the dice of all players, so that none comes late.
View3D {
    id: root

    required property DicePresenter dice
    property real size: 448
    property bool inSight: true

    width: size * Theme.sharpness / Screen.devicePixelRatio
    height: width
    scale: size / width

    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Transparent
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.High
    }

    PerspectiveCamera { position: Qt.vector3d(0, 470, 190); eulerRotation.x: -68; fieldOfView: 41.5 }
    DirectionalLight {
        eulerRotation: Qt.vector3d(-62, -38, 0)
        color: "#fffaf0"
        brightness: 1.0
        ambientColor: "#807c84"
    }

    Node {
        position: root.dice.die.position
        rotation: root.dice.die.rotation
        Repeater3D {
            model: root.dice.diceModels
            Model {
                required property url modelData
                required property int index

                visible: index === root.dice.shownModel || !root.inSight
                source: "qrc:/assets/meshes/die.mesh"
                materials: PrincipledMaterial {
                    baseColorMap: Texture {
                        sourceItem: Image { source: modelData; mipmap: true }
                        mipFilter: Texture.Linear
                    }
                    roughness: 0.32
                    specularAmount: 0.6
                }
            }
        }
    }
}
