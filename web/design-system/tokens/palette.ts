/** Eight hues of twelve steps. The same step is about equally light in every hue. */
export const palette = {
  blue: {
    25: "#f8fafe",
    50: "#eff6fe",
    100: "#e0ecfe",
    200: "#c2dbfe",
    300: "#98c4ff",
    400: "#6fa1ff",
    500: "#0066ff",
    600: "#0e55df",
    700: "#0242b8",
    800: "#00308f",
    900: "#002169",
    950: "#001347",
  },
  yellow: {
    25: "#fffaec",
    50: "#fff8e5",
    100: "#fef2cd",
    200: "#fee7a1",
    300: "#fdd554",
    400: "#f2c50e",
    500: "#e7aa0b",
    600: "#b98705",
    700: "#975f02",
    800: "#764003",
    900: "#532b01",
    950: "#351a00",
  },
  green: {
    25: "#f6fcf8",
    50: "#edf9f1",
    100: "#dbf2e2",
    200: "#b9e6c8",
    300: "#89d5a6",
    400: "#3abe7a",
    500: "#02a05e",
    600: "#007f4a",
    700: "#00683b",
    800: "#004f2c",
    900: "#00371d",
    950: "#002310",
  },
  magenta: {
    25: "#fff8fb",
    50: "#fff1f7",
    100: "#fee3ee",
    200: "#fbc9df",
    300: "#f5a5ca",
    400: "#ea75b1",
    500: "#d84497",
    600: "#b8287d",
    700: "#961864",
    800: "#75064c",
    900: "#540135",
    950: "#380022",
  },
  orange: {
    25: "#fef9f4",
    50: "#fff3e9",
    100: "#fee6d2",
    200: "#fecfa6",
    300: "#fdad62",
    400: "#fa9521",
    500: "#eb7007",
    600: "#b85604",
    700: "#993900",
    800: "#6e2701",
    900: "#4e1a00",
    950: "#340e00",
  },
  purple: {
    25: "#faf9fe",
    50: "#f6f3ff",
    100: "#ede7ff",
    200: "#dcd1ff",
    300: "#c7b3ff",
    400: "#ae8aff",
    500: "#955ff6",
    600: "#7c45d5",
    700: "#6433af",
    800: "#4c218b",
    900: "#361068",
    950: "#24024b",
  },
  red: {
    25: "#fff8f8",
    50: "#fef2f0",
    100: "#ffe4e1",
    200: "#fecbc5",
    300: "#ffa69d",
    400: "#fb7269",
    500: "#ec3939",
    600: "#ca1421",
    700: "#a50215",
    800: "#7f000d",
    900: "#5a0006",
    950: "#3c0003",
  },
  gray: {
    25: "#fafafb",
    50: "#f6f6f7",
    100: "#f1f1f2",
    200: "#e2e2e4",
    300: "#c9c9cd",
    400: "#a8a8ae",
    500: "#8d8d95",
    600: "#767680",
    700: "#62626d",
    800: "#45454e",
    900: "#29292f",
    950: "#131317",
  },
} as const;

/** The neutral surfaces of the dark theme, from the page up to what floats above it. */
export const night = { page: "#151519", base: "#202024", raised: "#2d2d33", high: "#383840", top: "#45454e" } as const;

/**
 * Fixed colours, the same in both themes; the first two follow the palette's gray when it changes.
 */
export const ink = palette.gray[950];
export const paper = palette.gray[50];
export const white = "#ffffff";

/**
 * Red, green and blue as numbers from 0 to 255: "#0066ff" gives 0, 102 and 255. The offsets skip
 * the "#" and expect six digits. A short form such as "#fff" would end in `NaN`.
 */
const channels = (color: string) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));

/** `color` at `percent` opacity. */
export function sheer(color: string, percent: number): string {
  // `sheer("#0066ff", 10)` gives "rgb(0 102 255 / 10%)". What lies beneath still shows through,
  // unlike with `tint`.
  return `rgb(${channels(color).join(" ")} / ${percent}%)`;
}

/** What `color` at `percent` opacity looks like over `ground`, as an opaque colour. */
export function tint(color: string, percent: number, ground: string = night.base): string {
  // `ground` is read like `color`, so it must be a six-digit hex colour as well. A result of
  // `sheer` can't be passed in.
  const below = channels(ground);
  const mixed = channels(color).map((channel, at) => {
    // Both arrays have three entries, so the fallback only satisfies the type of an indexed read.
    const base = below[at] ?? 0;
    // Moves each channel from the ground towards the colour. White at 10 percent over "#202024":
    // 32 + 223 * 0.1 = 54.3 becomes 54, and 36 + 219 * 0.1 = 57.9 becomes 58, which makes
    // "#36363a". At 0 the result is the ground, at 100 the colour. Beyond that range a channel
    // could leave 0 to 255 and no longer fit two digits.
    return Math.round(base + ((channel - base) * percent) / 100);
  });
  // A channel below 16 has a single hex digit. Without the padding, 5 would add "5" instead of
  // "05" and the colour would come out too short.
  return `#${mixed.map((channel) => channel.toString(16).padStart(2, "0")).join("")}`;
}
