import { accountQuery } from "../accounts/accounts.get";

/** Users who sign up this close to a release have never seen the product without the feature. */
const LEAD_DAYS = 3;

/** Plain dates, because the first screen asks this and must not start the time zone machinery. */
function startOfDay(day: string, offset: number): Date {
  const date = new Date(`${day}T00:00`);
  date.setDate(date.getDate() + offset);
  return date;
}

/** From the day of a release until `days` later, both included. */
export const isInReleaseWindow = (releaseDate: string, days: number, now = new Date()): boolean =>
  now >= startOfDay(releaseDate, 0) && now < startOfDay(releaseDate, days + 1);

export function isInPromoWindow(
  releaseDate: string,
  days: number,
  accountCreatedAt: string,
  now = new Date(),
): boolean {
  return isInReleaseWindow(releaseDate, days, now) && new Date(accountCreatedAt) < startOfDay(releaseDate, -LEAD_DAYS);
}

/** Whether a feature is pointed out to this user as new: from its release until `days` later, both included. */
export function useFeaturePromoWindow(releaseDate: string, days = 7): boolean {
  const createdAt = accountQuery.useQuery().data?.created_at;
  return createdAt !== undefined && isInPromoWindow(releaseDate, days, createdAt);
}
