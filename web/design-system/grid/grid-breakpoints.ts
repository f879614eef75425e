/** The lower bounds, in pixels of the space that a grid is given. */
export const GridBreakpoints = { sm: 320, md: 672, lg: 1024, xl: 1312, "2xl": 1584 } as const;

export type GridBreakpoint = keyof typeof GridBreakpoints;

/** A value holds from its breakpoint up to the next one that has its own. */
export type PerBreakpoint<Value> = Partial<Record<GridBreakpoint, Value>>;

const ORDER: readonly GridBreakpoint[] = ["sm", "md", "lg", "xl", "2xl"];

export function getBreakpoint(width: number): GridBreakpoint {
  return ORDER.findLast((name) => width >= GridBreakpoints[name]) ?? "sm";
}

export function resolveAt<Value>(values: PerBreakpoint<Value> | undefined, at: GridBreakpoint): Value | undefined {
  const name = ORDER.slice(0, ORDER.indexOf(at) + 1).findLast((candidate) => values?.[candidate] !== undefined);
  return name && values?.[name];
}
