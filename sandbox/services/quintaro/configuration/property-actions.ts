/*
 * Reads and merges properties, which are values by name, grouped by namespace. `select` narrows
 * them for the two lists, and `merge` adds changes for the two updates. Both build new objects, so
 * an update has to store the result: in `licenseProperties` for the business, or under the team's
 * id in `teamProperties`.
 */
import { getNumber, getNumbers, getOptionalText } from "../../../fields";
import { readProperties } from "../../../workspace/chats/properties";
import type { State } from "../../../workspace/state";
import type { Properties } from "../../../workspace/workspace.types";
import type { Actions } from "../actions";

interface Selection {
  namespace?: string;
  prefix?: string;
}

/**
 * With the prefix `a`, `{ x: { ab: 1, b: 2 } }` gives `{ x: { ab: 1 } }`. A namespace where no
 * name fits stays, as an empty object. The empty default prefix fits every name.
 */
const select = (properties: Properties, { namespace, prefix = "" }: Selection): Properties =>
  Object.fromEntries(
    Object.entries(properties)
      .filter(([name]) => !namespace || name === namespace)
      .map(([name, values]) => [
        name,
        Object.fromEntries(Object.entries(values).filter(([key]) => key.startsWith(prefix))),
      ]),
  );

function merge(properties: Properties, changes: ReturnType<typeof readProperties>): Properties {
  const merged = { ...properties };
  // Merges by single names: `{ x: { a: 1 } }` with `{ x: { b: 2 } }` keeps both. A value itself is
  // replaced, not merged.
  for (const [namespace, values] of Object.entries(changes)) merged[namespace] = { ...merged[namespace], ...values };
  return merged;
}

/** Free settings of the whole business and of single teams. */
export const createPropertyActions = (state: State): Actions => ({
  list_license_properties: (body) =>
    select(state.workspace.licenseProperties, {
      namespace: getOptionalText(body, "namespace"),
      prefix: getOptionalText(body, "name_prefix"),
    }),
  update_license_properties(body) {
    state.workspace.licenseProperties = merge(state.workspace.licenseProperties, readProperties(body));
  },
  list_groups_properties(body) {
    const selection = { namespace: getOptionalText(body, "namespace"), prefix: getOptionalText(body, "name_prefix") };
    const teamIds = getNumbers(body, "group_ids");
    // The answer follows the order of the stored teams, and ids that no team has are skipped.
    return state.workspace.teams
      .filter(({ id }) => teamIds.includes(id))
      .map(({ id }) => ({ id, properties: select(state.workspace.teamProperties.get(id) ?? {}, selection) }));
  },
  update_group_properties(body) {
    const id = getNumber(body, "group_id");
    const { teamProperties } = state.workspace;
    // A team without properties so far starts from an empty object.
    teamProperties.set(id, merge(teamProperties.get(id) ?? {}, readProperties(body)));
  },
});
