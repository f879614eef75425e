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

/** The same drawing `scale` times as large and moved by `offset`. Begins with an absolute move, so that paths can be joined. */
export function transformPath(data, { scale = 1, offset = 0 } = {}) {
  let previous = "";
  return parsePath(data)
    .map(({ name, values }, at) => {
      const isAbsolute = at === 0 || name === name.toUpperCase();
      const kinds = ARGUMENTS[name.toLowerCase()];
      const moved = values.map((value, index) => {
        if (kinds[index] === "x" || kinds[index] === "y") return value * scale + (isAbsolute ? offset : 0);
        return kinds[index] === "r" ? value * scale : value;
      });
      const letter = at === 0 ? "M" : name;
      const numbers = writeNumbers(moved);
      const text = letter === previous && letter.toLowerCase() !== "m" ? joint(numbers) : letter + numbers;
      previous = letter;
      return text;
    })
    .join("");
}

function joint(numbers) {
  return numbers.startsWith("-") ? numbers : ` ${numbers}`;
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

/** The path data of every shape in an SVG file. */
export function readPaths(svg) {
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
