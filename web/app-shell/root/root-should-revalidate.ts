import type { ShouldRevalidateFunctionArgs } from "react-router";

type Change = Pick<ShouldRevalidateFunctionArgs, "currentUrl" | "nextUrl" | "defaultShouldRevalidate">;

/** Moving about within these sections never loads the account again. */
const SECTIONS = ["/inbox", "/playbook"];

export function rootShouldRevalidate({ currentUrl, nextUrl, defaultShouldRevalidate }: Change): boolean {
  const staysInside = SECTIONS.some((path) => currentUrl.pathname.includes(path) && nextUrl.pathname.includes(path));
  return staysInside ? false : defaultShouldRevalidate;
}
