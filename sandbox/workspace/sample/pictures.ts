/*
 * Composes four pictures from shared groups of strokes on a canvas of 400 by 300. Later strokes
 * cover earlier ones, so the order within each list decides what stands in front. `getPicture`
 * paints by name, and `storePicture` files the result under an id made from that name, so storing
 * it again in the same workspace reuses the entry.
 */
import { memoizeWith } from "@/foundation/async/data";
import { storeFile } from "../files";
import { idFrom } from "../ids";
import type { Workspace } from "../workspace.types";
import { ellipse, paint, polygon, type Stroke } from "./paint";

const GREEN = [62, 128, 84] as const;
const LIGHT_GREEN = [112, 170, 104] as const;
const YELLOW = [214, 184, 84] as const;
const BROWN = [120, 84, 58] as const;
const CLAY = [196, 112, 78] as const;
const DARK_CLAY = [160, 86, 60] as const;
const CARTON = [205, 168, 122] as const;
const DARK_CARTON = [176, 138, 94] as const;
const WALL = [232, 228, 216] as const;
const TABLE = [198, 182, 160] as const;

const table: Stroke = {
  color: TABLE,
  shape: polygon([
    [0, 236],
    [400, 236],
    [400, 300],
    [0, 300],
  ]),
};

/**
 * The rim follows the body because the two overlap between rows 176 and 186.
 */
const pot: Stroke[] = [
  {
    color: CLAY,
    shape: polygon([
      [146, 176],
      [254, 176],
      [238, 262],
      [162, 262],
    ]),
  },
  {
    color: DARK_CLAY,
    shape: polygon([
      [138, 166],
      [262, 166],
      [262, 186],
      [138, 186],
    ]),
  },
];

const leaves = (colors: readonly (readonly [number, number, number])[]): Stroke[] =>
  colors.map((color, index) => {
    // Spreads the leaves over a fan of 120 degrees: five of them stand at -150, -120, -90, -60 and
    // -30. At least two colours are needed, as a single one would divide by zero.
    const degrees = -150 + (index * 120) / (colors.length - 1);
    const angle = (degrees * Math.PI) / 180;
    // Rows count downwards, so -90 degrees points up: the middle leaf is centred at 200, 94.
    // Tilting each ellipse by the same angle makes it point away from the pot.
    return { color, shape: ellipse([200 + 62 * Math.cos(angle), 166 + 72 * Math.sin(angle)], [66, 20], degrees) };
  });

/**
 * Spans rows 176 to 262 like the body of the pot, and has to be painted after it to be seen.
 */
const crack: Stroke = {
  color: BROWN,
  shape: polygon([
    [196, 176],
    [206, 176],
    [198, 204],
    [212, 226],
    [198, 262],
    [204, 226],
    [190, 204],
  ]),
};

const parcel: Stroke[] = [
  {
    color: CARTON,
    shape: polygon([
      [110, 130],
      [290, 130],
      [290, 256],
      [110, 256],
    ]),
  },
  {
    color: DARK_CARTON,
    shape: polygon([
      [110, 130],
      [140, 100],
      [320, 100],
      [290, 130],
    ]),
  },
  {
    color: DARK_CARTON,
    shape: polygon([
      [110, 200],
      [168, 256],
      [110, 256],
    ]),
  },
];

const HEALTHY = [GREEN, LIGHT_GREEN, GREEN, LIGHT_GREEN, GREEN];

/**
 * The pot follows the leaves so that it hides their lower ends. `satisfies` checks the strokes yet
 * keeps the exact names for `PictureName`.
 */
const PICTURES = {
  "new-plant.png": [table, ...leaves(HEALTHY), ...pot],
  "yellow-leaves.png": [table, ...leaves([GREEN, YELLOW, YELLOW, LIGHT_GREEN, YELLOW]), ...pot],
  "broken-pot.png": [table, ...leaves(HEALTHY), ...pot, crack],
  "dented-parcel.png": [table, ...parcel],
} satisfies Record<string, Stroke[]>;
export type PictureName = keyof typeof PICTURES;

/**
 * A picture has 120,000 pixels to test, so the painted bytes are kept by name. Workspaces share
 * them, and nobody should change them in place.
 */
const getPicture = memoizeWith(
  (name: PictureName) => name,
  (name: PictureName) => paint(400, 300, WALL, PICTURES[name]),
);

/** Puts one of the sample pictures among the workspace's files and returns its address. */
export const storePicture = (workspace: Workspace, name: PictureName): string =>
  storeFile(workspace, { name, type: "image/png", content: getPicture(name) }, idFrom(name));
