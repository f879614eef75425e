/** Uneven pauses between characters look like a person typing. */
const STEP_WEIGHTS = [70, 45, 90, 55, 120, 40, 65, 100, 50, 80];

/** Returns the body of a `@keyframes` rule that uncovers a text of `count` characters, one at a time. */
export function typewriterKeyframes(count: number): string {
  const weights = Array.from({ length: count }, (_, index) => STEP_WEIGHTS[index % STEP_WEIGHTS.length] ?? 0);
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  const percent = (share: number) => `${(share * 100).toFixed(4)}%`;
  const jump = " animation-timing-function: steps(1, end);";

  let elapsed = 0;
  const frames = weights.map((weight, index) => {
    elapsed += weight;
    return `${percent(elapsed / total)} { max-width: ${percent((index + 1) / count)};${index < count - 1 ? jump : ""} }`;
  });
  return [`0% { max-width: 0%;${jump} }`, ...frames].join("\n");
}
