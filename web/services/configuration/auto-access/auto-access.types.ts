export interface TextMatchValue {
  value: string;
  /** True for "is exactly", false for "contains". */
  exact_match: boolean;
}

export interface CountryValue {
  country_code?: string;
  /** A country's name, which older clients wrote in place of the code. */
  country?: string;
}

/** A visitor must match every kind that is present, by any one of its values. */
export interface AutoAccessConditions {
  url?: { values: TextMatchValue[] };
  domain?: { values: TextMatchValue[] };
  geolocation?: { values: CountryValue[] };
}

/** In place of a team's id: the widget stays hidden for the visitor. */
export const HIDE_WIDGET_GROUP_ID = -1;

export interface NewAutoAccessRule {
  /** The rule's name. */
  description?: string;
  conditions: AutoAccessConditions;
  access: { groups: number[] };
}

/** A routing rule of the website widget. */
export interface AutoAccessRule extends NewAutoAccessRule {
  id: string;
  /** The rule with the next lower priority; missing or empty for the last one. */
  next_id?: string;
}
