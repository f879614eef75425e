/** How a stored filter compares: with anything at all, with its values, or with its range. */
export const ClauseOperator = { Exists: "exists", Is: "is", Range: "range" } as const;
export type ClauseOperator = (typeof ClauseOperator)[keyof typeof ClauseOperator];

export interface FilterClause<Value = unknown> {
  operator: ClauseOperator;
  values?: Value[];
  range?: { from?: Value; to?: Value };
}
