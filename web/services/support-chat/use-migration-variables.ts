/*
 * Reads three migration properties of the app's namespace and turns them into text variables. The
 * hook requests the license properties while enabled, and falls back to one shared empty object
 * when it is disabled or there is no data.
 */
import { useMemo } from "react";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { licensePropertiesQuery } from "../configuration/properties/properties.list-license";
import { AgentAppPropertyName } from "../configuration/properties/property-names";

type Variables = Record<string, string>;

const NONE: Variables = {};
const { CURRENT_MIGRATION_BATCH, CAMPAIGN_MIGRATION_DECIDED, MIGRATION_BATCH_NAME } = AgentAppPropertyName;

/** The service writes flags as booleans or as numbers. */
const toText = (value: unknown) => (typeof value === "boolean" ? String(Number(value)) : String(value));

export function readMigrationVariables(properties: Record<string, unknown>): Variables {
  const variables: Variables = {};
  for (const name of [CURRENT_MIGRATION_BATCH, CAMPAIGN_MIGRATION_DECIDED, MIGRATION_BATCH_NAME]) {
    const value = properties[name];
    // 0 and false pass this check and become "0".
    if (value !== undefined && value !== null && value !== "") variables[name] = toText(value);
  }
  // A current batch without a decision is reported as undecided: { current_migration_batch: true }
  // gives "1" and "0".
  if (variables[CURRENT_MIGRATION_BATCH] === "1") variables[CAMPAIGN_MIGRATION_DECIDED] ??= "0";
  return Object.keys(variables).length > 0 ? variables : NONE;
}

/** How far the workspace's move from the legacy products has come, for the support team. */
export function useMigrationVariables(enabled: boolean): Variables {
  const namespace = getClientId(ClientType.AGENT_APP);
  const { data } = licensePropertiesQuery.useQuery({ namespace }, { enabled: enabled && namespace !== undefined });
  const properties = enabled && namespace ? data?.[namespace] : undefined;
  // Memoized on the properties, so the result keeps its identity until they change.
  return useMemo(() => (properties ? readMigrationVariables(properties) : NONE), [properties]);
}
