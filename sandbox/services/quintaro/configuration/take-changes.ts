import type { Fields } from "../../../fields";
import { invalid } from "../../../service-error";

/**
 * The fields of a request that change a record. One that the record doesn't know is refused, not lost; what the
 * known ones hold is the page's responsibility.
 */
export function takeChanges<Entity>(
  { id: _, ...changes }: Fields,
  known: readonly (keyof Entity & string)[],
): Partial<Entity> {
  const unknown = Object.keys(changes).find((name) => !known.some((other) => other === name));
  if (unknown) throw invalid(`\`${unknown}\` is unknown`);
  return changes as Partial<Entity>;
}
