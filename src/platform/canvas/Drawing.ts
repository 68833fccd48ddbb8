import type { CanvasHandle } from './contract';

interface Point {
  x: number;
  y: number;
}

/** In pixels. A photo in the camera's full resolution would only take longer to send. */
const LONGEST_SIDE = 1600;
const COLOR = '#e5484d';
/** Relative to the longer side. */
const LINE_WIDTH = 1 / 200;
const KEY_STEP = 1 / 40;

const directions: Partial<Record<string, Point>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};

const loadImage = async (address: string) => {
  const image = new Image();
  image.src = address;
  await image.decode();
  return image;
};

/** Draws on a picture in the browser. */
export class Drawing implements CanvasHandle {
  private canvas?: HTMLCanvasElement;
  private image?: HTMLImageElement;
  private pen: Point = { x: 0, y: 0 };
  private isDown = false;

  /** Fails when the browser can't read the picture. */
  async show(canvas: HTMLCanvasElement, address: string) {
    this.canvas = canvas;
    const image = await loadImage(address);
    if (this.canvas !== canvas) return;
    this.image = image;
    const scale = Math.min(1, LONGEST_SIDE / Math.max(image.naturalWidth, image.naturalHeight));
    canvas.width = image.naturalWidth * scale;
    canvas.height = image.naturalHeight * scale;
    this.pen = { x: canvas.width / 2, y: canvas.height / 2 };
    await this.clearDrawingAsync();
  }

  startStroke(event: PointerEvent) {
    if (!this.image) return;
    this.isDown = true;
    this.pen = this.findPoint(event);
    // A mere tap leaves a dot.
    this.drawTo(this.pen);
  }

  continueStroke(event: PointerEvent) {
    if (this.isDown) this.drawTo(this.findPoint(event));
  }

  /** Returns false when there was no stroke to end. */
  endStroke() {
    const wasDown = this.isDown;
    this.isDown = false;
    return wasDown;
  }

  /** Returns false for keys that don't move the pen. */
  moveByKey({ key, shiftKey }: KeyboardEvent) {
    const direction = directions[key];
    if (!direction || !this.image) return false;
    const step = this.longestSide * KEY_STEP;
    const point = { x: this.pen.x + direction.x * step, y: this.pen.y + direction.y * step };
    if (shiftKey) this.pen = point;
    else this.drawTo(point);
    return true;
  }

  async clearDrawingAsync() {
    const { canvas, image } = this;
    const context = canvas?.getContext('2d');
    if (!image || !context) return;
    const { width, height } = context.canvas;
    // Otherwise the old strokes would show through a transparent picture.
    context.clearRect(0, 0, width, height);
    context.drawImage(image, 0, 0, width, height);
  }

  async saveDrawingAsync() {
    if (!this.canvas || !this.image) throw new Error('There is no picture');
    return this.canvas.toDataURL('image/png');
  }

  private get longestSide() {
    return Math.max(this.canvas?.width ?? 0, this.canvas?.height ?? 0);
  }

  private drawTo(point: Point) {
    const context = this.canvas?.getContext('2d');
    if (!context) return;
    Object.assign(context, { strokeStyle: COLOR, lineWidth: this.longestSide * LINE_WIDTH, lineCap: 'round' });
    context.beginPath();
    context.moveTo(this.pen.x, this.pen.y);
    context.lineTo(point.x, point.y);
    context.stroke();
    this.pen = point;
  }

  /** Converts page coordinates to the picture's. The picture is centred in the element and keeps its aspect ratio. */
  private findPoint({ clientX, clientY }: PointerEvent): Point {
    if (!this.canvas) return this.pen;
    const { width, height } = this.canvas;
    const bounds = this.canvas.getBoundingClientRect();
    const scale = Math.min(bounds.width / width, bounds.height / height);
    return {
      x: (clientX - bounds.left - (bounds.width - width * scale) / 2) / scale,
      y: (clientY - bounds.top - (bounds.height - height * scale) / 2) / scale,
    };
  }
}
