/*
 * Sends the analytics events of the integrations pages from effects. The section and API access
 * hooks share `useTrackOnce`, which reports at most once per mounted component, while the token
 * check can report repeatedly.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { track } from "@/services/analytics/analytics.instance";

export type ApiAccessItemType = "personal_access_token" | "oauth_client" | "webhook";

/** Calls `report` the first time that the condition holds. */
function useTrackOnce(condition: boolean, report: () => void): void {
  const isDone = useRef(false);
  // Callers pass a new function on each render. As an effect event it stays out of the
  // dependencies, so the effect depends on the condition alone.
  const reportNow = useEffectEvent(report);
  useEffect(() => {
    if (!condition || isDone.current) return;
    isDone.current = true;
    reportNow();
  }, [condition]);
}

export const useTrackIntegrationsSectionOpened = (section: "apps" | "mcp" | "api_access", enabled = true): void =>
  useTrackOnce(enabled, () => track().integrationsSectionOpened({ section }));

export const useTrackApiAccessDetailsFilled = (itemType: ApiAccessItemType, condition: boolean): void =>
  useTrackOnce(condition, () => track().apiAccessDetailsFilled({ item_type: itemType }));

export const useTrackApiAccessDeletionConfirmed = (itemType: ApiAccessItemType, condition: boolean): void =>
  useTrackOnce(condition, () => track().apiAccessDeletionConfirmed({ item_type: itemType }));

/** Reports every time that the form of a token check becomes complete. */
export function useTrackApiAccessTokenCheckFilled(
  tokenType: "personal_access_token" | "access_token",
  filled: boolean,
): void {
  // Also reports again when the token type changes while the form is filled.
  useEffect(() => {
    if (filled) track().apiAccessTokenCheckFilled({ token_type: tokenType });
  }, [tokenType, filled]);
}
