import { joinUrl, pathSegment } from "@/foundation/http/join-url";
import type { AuthorizeContext } from "./integration-flows.types";

function encode(value: object): string {
  const bytes = new TextEncoder().encode(JSON.stringify(value));
  const text = btoa(String.fromCharCode(...bytes));
  return text.replaceAll("+", "-").replaceAll("/", "_").replace(/=+$/, "");
}

interface AuthorizeOptions {
  sessionId: string;
  authorizeContext?: Omit<AuthorizeContext, "mode" | "sessionId" | "state">;
  /** Comes back with the provider's redirect. */
  state?: object;
  /** The design system and theme of the page. */
  ds?: string;
  theme?: string;
}

/** The provider's sign-in page. It is a neighbour of the flow service, whose base URL is given. */
export function buildAuthorizeUrl(
  base: string,
  provider: string,
  { sessionId, authorizeContext, state = {}, ds, theme }: AuthorizeOptions,
): string {
  const context: AuthorizeContext = { mode: "modal", sessionId, ...authorizeContext, state: encode(state) };
  const query = new URLSearchParams({ context: encode(context), ...(ds && { ds }), ...(theme && { theme }) });
  return joinUrl(`../integrations/${pathSegment(provider)}/flows/authorize?${query}`, base);
}
