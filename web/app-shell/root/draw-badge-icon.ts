/**
 * Draws a red disc on a square canvas, puts a number or a dot on it, and returns the result as a
 * PNG data URL. It returns undefined for a count of zero, and where there is no document or no 2D
 * context.
 */
const SIZE = 140;
const CENTER = SIZE / 2;
const MOST_SHOWN = 999;

function drawDisc(context: CanvasRenderingContext2D, color: string, radius: number): void {
  context.fillStyle = color;
  context.beginPath();
  context.arc(CENTER, CENTER, radius, 0, 2 * Math.PI);
  context.fill();
}

/**
 * Longer text needs smaller letters to fit: 7 gets 110 pixels, 42 gets 90, and 365 or `999+` gets
 * 65.
 */
function getFontSize(count: number): number {
  if (count < 10) return 110;
  return count < 100 ? 90 : 65;
}

/** Draws the taskbar's overlay icon; -1 means unread activity without a count. */
export function drawBadgeIcon(count: number): string | undefined {
  if (count === 0 || typeof document === "undefined") return undefined;
  const canvas = document.createElement("canvas");
  canvas.width = SIZE;
  canvas.height = SIZE;
  const context = canvas.getContext("2d");
  if (!context) return undefined;

  drawDisc(context, "#ca0005", CENTER);
  if (count < 0) {
    drawDisc(context, "white", CENTER / 2);
  } else {
    context.fillStyle = "white";
    context.font = `bold ${getFontSize(count)}px sans-serif`;
    context.textAlign = "center";
    context.textBaseline = "middle";
    // 999 is still shown as it is, and 1000 becomes `999+`.
    context.fillText(count > MOST_SHOWN ? `${MOST_SHOWN}+` : String(count), CENTER, CENTER);
  }
  return canvas.toDataURL("image/png");
}
