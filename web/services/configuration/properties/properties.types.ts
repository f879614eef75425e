export const PropertyNamespace = {
  Core: "core",
  Chats: "chats",
  SmartActions: "smart_actions",
  Statistics: "statistics",
  Quintaro: "quintaro",
} as const;
/** One of the fixed namespaces, else the client id of the application whose settings they are. */
export type PropertyNamespace = (typeof PropertyNamespace)[keyof typeof PropertyNamespace] | (string & {});

/** Settings by namespace, then by name. Flags are not uniform: some are booleans, some "1". */
export type Properties = Record<string, Record<string, unknown>>;

export interface GroupProperties {
  id: number;
  properties: Properties;
}

export interface LicensePropertiesRequest {
  namespace?: PropertyNamespace;
  name_prefix?: string;
}

export interface GroupPropertiesRequest {
  group_id: number;
  namespace: PropertyNamespace;
  name_prefix?: string;
}

export interface GroupsPropertiesRequest {
  group_ids: number[];
  namespace: PropertyNamespace;
  name_prefix?: string;
}

export interface LicensePropertiesUpdate {
  properties: Properties;
}

export interface GroupPropertiesUpdate {
  group_id: number;
  properties: Properties;
}
