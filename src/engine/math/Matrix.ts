import { type Point, Vec2 } from './Vec2';

/** Maps (x, y) to (a·x + c·y + tx, b·x + d·y + ty). Unlike points and colours, a matrix can be changed. */
export class Matrix {
  constructor(
    public a = 1,
    public b = 0,
    public c = 0,
    public d = 1,
    public tx = 0,
    public ty = 0,
  ) {}

  set(a: number, b: number, c: number, d: number, tx: number, ty: number): this {
    this.a = a;
    this.b = b;
    this.c = c;
    this.d = d;
    this.tx = tx;
    this.ty = ty;
    return this;
  }

  /** The inverse; all zeros when the matrix has none because it flattens the plane. */
  inverse(): Matrix {
    const { a, b, c, d, tx, ty } = this;
    const size = a * d - b * c;
    if (size === 0) return new Matrix(0, 0, 0, 0, 0, 0);
    return new Matrix(
      d / size,
      -b / size,
      -c / size,
      a / size,
      (c * ty - d * tx) / size,
      (b * tx - a * ty) / size,
    );
  }

  get isZero(): boolean {
    return this.a === 0 && this.b === 0 && this.c === 0 && this.d === 0;
  }

  /** Applies `inner` first, then this matrix. */
  times(inner: Matrix): Matrix {
    return new Matrix(
      this.a * inner.a + this.c * inner.b,
      this.b * inner.a + this.d * inner.b,
      this.a * inner.c + this.c * inner.d,
      this.b * inner.c + this.d * inner.d,
      this.a * inner.tx + this.c * inner.ty + this.tx,
      this.b * inner.tx + this.d * inner.ty + this.ty,
    );
  }

  apply(point: Point): Vec2 {
    return new Vec2(
      this.a * point.x + this.c * point.y + this.tx,
      this.b * point.x + this.d * point.y + this.ty,
    );
  }
}
