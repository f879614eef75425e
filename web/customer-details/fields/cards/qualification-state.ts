export interface QualificationFacts {
  isMember?: boolean;
  /** When the service last changed its verdict on the customer. */
  qualifiedAt?: string;
  criteriaUpdatedAt?: string;
  /** Undefined where only the service can tell. */
  meetsCurrentCriteria?: boolean;
}

/** The service judges a customer when they change, not when the criteria do, so its verdict can be out of date. */
export function getQualificationState({
  isMember,
  qualifiedAt = "",
  criteriaUpdatedAt = "",
  meetsCurrentCriteria,
}: QualificationFacts) {
  const judgedAt = Date.parse(qualifiedAt);
  if (isMember === undefined || Number.isNaN(judgedAt)) return undefined;
  const haveCriteriaChanged = Date.parse(criteriaUpdatedAt) > judgedAt;
  if (isMember) return haveCriteriaChanged && meetsCurrentCriteria !== true ? "qualified-earlier" : "qualified";
  return haveCriteriaChanged && meetsCurrentCriteria !== false ? "may-qualify" : undefined;
}
