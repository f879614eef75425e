/*
 * Decides whether a navigation reloads the root's data: from "/inbox/a" to "/inbox/b" it doesn't,
 * while from "/inbox" to "/reports" the router's default holds, as no single section matches both.
 */
import type { ShouldRevalidateFunctionArgs } from "react-router";

type Change = Pick<ShouldRevalidateFunctionArgs, "currentUrl" | "nextUrl" | "defaultShouldRevalidate">;

/** Navigation within these sections never reloads the account. */
const SECTIONS = ["/inbox", "/playbook", "/reports"];

export function rootShouldRevalidate({ currentUrl, nextUrl, defaultShouldRevalidate }: Change): boolean {
  const staysInside = SECTIONS.some((path) => currentUrl.pathname.includes(path) && nextUrl.pathname.includes(path));
  return staysInside ? false : defaultShouldRevalidate;
}
