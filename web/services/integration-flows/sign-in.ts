import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import type { WorkflowApp } from "../workflows/workflows-api.types";
import { buildAuthorizeUrl } from "./authorize-url";
import { openFlowSession } from "./flow-session";
import { integrationFlowsClient } from "./integration-flows.instance";

const CLOSED_CHECK_INTERVAL = 300;
/** The user may close the window before the event of a completed sign-in arrives. */
const CLOSED_GRACE = 1500;
const RECONNECT_DELAY = 1000;
const MAX_RECONNECTS = 5;

export interface ConnectPlan {
  provider: WorkflowApp;
  /** The credential that the sign-in completes; null when the sign-in makes one. */
  credentialName: string | null;
  theme?: string;
}

export type SignInResult =
  | { status: "connected"; credentialName: string }
  | { status: "cancelled" }
  | { status: "error"; error: unknown; reason: "oauth" };

interface SignIn {
  plan: ConnectPlan;
  /** Already open: a window can only be opened at the moment of a click. */
  popup: Window;
  signal: AbortSignal;
}

/** Leads the window through the provider's sign-in, until it is completed or cancelled, or the user closes it. */
export async function runSignIn({ plan, popup, signal }: SignIn): Promise<SignInResult> {
  const session = await unwrap(integrationFlowsClient().createFlowToken(signal));
  if (signal.aborted || popup.closed) return { status: "cancelled" };

  const end = new AbortController();
  const isOver = AbortSignal.any([signal, end.signal]);
  const result = await new Promise<SignInResult>((resolve) => {
    let reconnects = 0;
    signal.addEventListener("abort", () => resolve({ status: "cancelled" }), { signal: end.signal });

    function follow(): void {
      openFlowSession(session, {
        signal: isOver,
        onEvent(event) {
          reconnects = 0;
          if (event.type === "complete") resolve({ status: "connected", credentialName: event.credential_name });
          else if (event.type === "cancel") resolve({ status: "cancelled" });
        },
        onTransportError(error) {
          if (++reconnects > MAX_RECONNECTS) resolve({ status: "error", error, reason: "oauth" });
          else setTimeout(follow, RECONNECT_DELAY);
        },
      });
    }
    follow();

    const timer = setInterval(() => {
      if (!popup.closed) return;
      clearInterval(timer);
      setTimeout(() => resolve({ status: "cancelled" }), CLOSED_GRACE);
    }, CLOSED_CHECK_INTERVAL);
    isOver.addEventListener("abort", () => clearInterval(timer));

    const { provider, credentialName, theme } = plan;
    popup.location.replace(
      buildAuthorizeUrl(getConfig().api.integrationFlows, provider, {
        sessionId: session.session_id,
        ...(credentialName && { authorizeContext: { credentialName } }),
        theme,
      }),
    );
  });
  end.abort();
  return result;
}
