export interface StoreValue {
  key_id: string;
  key_name: string;
  value_type: string;
  value: unknown;
  creator_id?: string;
}

/** What the signed-in person and their team have set, by the application it belongs to. */
export interface StoreRecord {
  data: { client_id: string; values: StoreValue[] }[];
}
