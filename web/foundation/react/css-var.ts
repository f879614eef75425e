/** A design token as a style value. */
export function cssVar(name: string): string {
  return `var(${name})`;
}
