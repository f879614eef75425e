/**
 * @typedef {object} Result
 * @property {string} name
 * @property {number} value
 * @property {string} [unit]
 * @property {number} [aim] The highest value that passes. Without one, the value only serves to compare builds.
 */

/**
 * A value that isn't a number misses its aim too.
 *
 * @param {Result} result
 */
export const isMissed = ({ value, aim }) => aim !== undefined && !(value <= aim);

/**
 * @param {Result} result
 * @param {Result} [other] The same value of the build that this one is compared with.
 */
export function formatResult(result, other) {
  const { name, value, aim, unit } = result;
  const format = (number) => [Number(number.toPrecision(3)), unit].join(" ").trim();
  const notes = [];
  if (aim !== undefined) notes.push(`at most ${format(aim)}`);
  if (other) notes.push(`other build: ${format(other.value)}`);
  if (other?.value) notes.push(`${Math.round((100 * value) / other.value)}% of it`);
  const verdict = isMissed(result) ? "✗" : "✓";
  return `${aim === undefined ? " " : verdict} ${name}: ${format(value)}${notes.length ? ` (${notes.join("; ")})` : ""}`;
}

/**
 * The median of the runs, or of one property of each.
 *
 * @template Run
 * @param {Run[]} runs
 * @param {(run: Run) => number} getValue
 */
export function median(runs, getValue) {
  return runs.map(getValue).sort((a, b) => a - b)[Math.floor(runs.length / 2)];
}
