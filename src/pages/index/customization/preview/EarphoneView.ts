import {
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  NeutralToneMapping,
  type Object3D,
  PerspectiveCamera,
  Scene,
  Texture,
  TextureLoader,
  WebGLRenderer,
} from "three";
import { OrbitControls } from "three/addons/controls/OrbitControls.js";
import { GLTFLoader } from "three/addons/loaders/GLTFLoader.js";
import { addressOf, freeAddress } from "@/kit/files";
import { type Appearance, Painter } from "./appearance";
import { lights, surroundings, surroundingsIntensity } from "./studio";

async function loadFile<Content>(loader: { loadAsync(address: string): Promise<Content> }, path: string) {
  const address = await addressOf(path);
  return loader.loadAsync(address).finally(() => freeAddress(address));
}

const meshesOf = (model: Object3D) => model.getObjectsByProperty("isMesh", true) as Mesh[];
const materialsOf = (model: Object3D): Material[] => [...new Set(meshesOf(model).flatMap((mesh) => mesh.material))];

function free(model: Object3D) {
  model.removeFromParent();
  for (const mesh of meshesOf(model)) mesh.geometry.dispose();
  for (const material of materialsOf(model)) {
    for (const value of Object.values(material)) if (value instanceof Texture) value.dispose();
    material.dispose();
  }
}

/** An earphone that turns under the finger. It draws only when something has changed. Throws without WebGL. */
export class EarphoneView {
  private readonly renderer = new WebGLRenderer({ antialias: true, alpha: true });
  private readonly scene = new Scene();
  private readonly camera = new PerspectiveCamera(20, 1, 0.1, 10_000);
  private readonly controls: OrbitControls;
  private shown?: { model: Object3D; painter: Painter };
  /** Counts the loads, so that a model that arrives late is dropped. */
  private loads = 0;
  private frame = 0;
  private isPaused = false;

  constructor(private readonly area: HTMLElement) {
    const { renderer, scene, camera } = this;
    renderer.toneMapping = NeutralToneMapping;
    area.append(renderer.domElement);
    camera.position.set(0, 30, 100);
    scene.add(camera, ...lights());
    scene.environment = surroundings();
    scene.environmentIntensity = surroundingsIntensity;
    this.controls = Object.assign(new OrbitControls(camera, renderer.domElement), {
      enablePan: false,
      enableDamping: true,
      dampingFactor: 0.05,
      // Neither inside the shell nor out of sight.
      minDistance: 50,
      maxDistance: 200,
    });
    this.controls.addEventListener("change", this.requestRender);
    renderer.domElement.addEventListener("webglcontextrestored", this.requestRender);
    this.resize();
  }

  /** Replaces the model. Answers false when a newer load or `dispose` came first. */
  async load(path: string): Promise<boolean> {
    this.clear();
    const load = this.loads;
    const { scene: model } = await loadFile(new GLTFLoader(), path);
    if (load !== this.loads) {
      free(model);
      return false;
    }
    model.name = "model1";
    model.scale.setScalar(5);
    const paintable = materialsOf(model).filter((each) => each instanceof MeshStandardMaterial || each instanceof MeshBasicMaterial);
    this.shown = { model, painter: new Painter(paintable, (picture) => loadFile(new TextureLoader(), picture), this.requestRender) };
    this.scene.add(model);
    this.controls.reset();
    return true;
  }

  applyModelAppearance = (look: Appearance) => this.shown?.painter.apply(look);

  resize() {
    const { clientWidth: width, clientHeight: height } = this.area;
    if (width === 0 || height === 0) return;
    this.camera.aspect = width / height;
    this.camera.updateProjectionMatrix();
    this.renderer.setPixelRatio(Math.min(devicePixelRatio, 2));
    this.renderer.setSize(width, height);
    this.requestRender();
  }

  /** Turns the earphone to the right, by an angle in radians. */
  turn(angle: number) {
    this.camera.position.applyAxisAngle(this.camera.up, -angle);
    this.requestRender();
  }

  setPaused(isPaused: boolean) {
    this.isPaused = isPaused;
    cancelAnimationFrame(this.frame);
    this.frame = 0;
    this.requestRender();
  }

  /** Takes the model away, also one that is still loading. */
  clear() {
    this.loads += 1;
    if (!this.shown) return;
    this.shown.painter.removePicture();
    free(this.shown.model);
    this.shown = undefined;
    this.requestRender();
  }

  dispose() {
    this.setPaused(true);
    this.clear();
    this.controls.dispose();
    this.scene.environment?.dispose();
    this.renderer.dispose();
    // A browser holds only about 16 contexts, and frees unused ones late.
    this.renderer.forceContextLoss();
    this.renderer.domElement.remove();
  }

  private requestRender = () => {
    if (this.frame || this.isPaused) return;
    this.frame = requestAnimationFrame(() => {
      this.frame = 0;
      // While the model is still turning, this reports a change, which asks for the next frame.
      this.controls.update();
      this.renderer.render(this.scene, this.camera);
    });
  };
}
