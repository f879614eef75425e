// Reads and moves the path data of SVG drawings.

/** What each argument of a command is: a distance along x or y, or a plain number that no scale changes. */
const ARGUMENTS = { m: "xy", l: "xy", h: "x", v: "y", c: "xyxyxy", s: "xyxy", q: "xyxy", t: "xy", a: "rr-ffxy", z: "" };
const NUMBER = /^[\s,]*([-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?)/i;
const FLAG = /^[\s,]*([01])/;

function parsePath(data) {
  const commands = [];
  let rest = data.trim();
  let name = "";
  while (rest) {
    const letter = /^[\s,]*([a-z])/i.exec(rest);
    if (letter) {
      name = letter[1];
      rest = rest.slice(letter[0].length);
    } else if (name === "m") name = "l";
    else if (name === "M") name = "L";
    const values = [...ARGUMENTS[name.toLowerCase()]].map((kind) => {
      const match = (kind === "f" ? FLAG : NUMBER).exec(rest);
      if (!match) throw new Error(`Unreadable path data at "${rest.slice(0, 20)}"`);
      rest = rest.slice(match[0].length);
      return Number(match[1]);
    });
    commands.push({ name, values });
    rest = rest.trimStart();
  }
  return commands;
}

function writeNumbers(numbers) {
  return numbers
    .map((number) => String(Number(number.toFixed(3))).replace(/^(-?)0\./, "$1."))
    .reduce((text, number) => (text && !number.startsWith("-") ? `${text} ${number}` : text + number), "");
}

/** The current point after a command; `start` is where its subpath began. */
function movePen({ x, y }, { name, values }, start) {
  const command = name.toLowerCase();
  if (command === "z") return start;
  const from = name === command ? { x, y } : { x: 0, y: 0 };
  if (command === "h") return { x: from.x + values[0], y };
  if (command === "v") return { x, y: from.y + values[0] };
  const [endX, endY] = values.slice(-2);
  return { x: from.x + endX, y: from.y + endY };
}

/**
 * The lines of a path, each as path data of its own that begins with an absolute move, so that they can be joined and
 * taken apart. The drawing becomes `scale` times as large and moves by `offset`.
 */
export function readLines(data, { scale = 1, offset = 0 } = {}) {
  const lines = [];
  let pen = { x: 0, y: 0 };
  let start = pen;
  for (const command of parsePath(data)) {
    pen = movePen(pen, command, start);
    if (command.name.toLowerCase() === "m") {
      start = pen;
      lines.push(`M${writeNumbers([pen.x * scale + offset, pen.y * scale + offset])}`);
      continue;
    }
    const isAbsolute = command.name !== command.name.toLowerCase();
    const kinds = ARGUMENTS[command.name.toLowerCase()];
    const values = command.values.map((value, at) => {
      if (kinds[at] === "f" || kinds[at] === "-") return value;
      return value * scale + (isAbsolute && kinds[at] !== "r" ? offset : 0);
    });
    lines.push(lines.pop() + command.name + writeNumbers(values));
  }
  return lines;
}

function circlePath(cx, cy, rx, ry = rx) {
  return `M${cx - rx} ${cy}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0z`;
}

function rectPath(x, y, width, height, r) {
  if (!r) return `M${x} ${y}h${width}v${height}h${-width}z`;
  const corner = (dx, dy) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  return [
    `M${x + r} ${y}h${width - 2 * r}${corner(r, r)}v${height - 2 * r}${corner(-r, r)}`,
    `h${-(width - 2 * r)}${corner(-r, -r)}v${-(height - 2 * r)}${corner(r, -r)}z`,
  ].join("");
}

/** Every shape in an SVG file as path data. */
export function readShapes(svg) {
  return [...svg.matchAll(/<(path|circle|ellipse|rect|line|polyline|polygon)\b([^>]*)>/g)].map(([, shape, text]) => {
    const attribute = Object.fromEntries(
      [...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
    );
    const number = (name) => Number(attribute[name] ?? 0);
    if (shape === "path") return attribute.d;
    if (shape === "circle") return circlePath(number("cx"), number("cy"), number("r"));
    if (shape === "ellipse") return circlePath(number("cx"), number("cy"), number("rx"), number("ry"));
    if (shape === "rect")
      return rectPath(number("x"), number("y"), number("width"), number("height"), number("rx") || number("ry"));
    if (shape === "line") return `M${number("x1")} ${number("y1")}L${number("x2")} ${number("y2")}`;
    return `M${attribute.points}${shape === "polygon" ? "z" : ""}`;
  });
}
