/*
 * Turns the messages of Meta's sign-up window into a finished connection, and renders nothing. A
 * finish message only arms a wait, which then watches the mutation cache for the account
 * connection made by the login hook. On its success the chosen number is registered or, if there
 * is none to register, the connecting flag is just cleared. A failed connection or a timeout ends
 * the wait with a toast. The effect sets this up on mount and tears it down on unmount.
 */
import { matchMutation } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { getConfig } from "@/foundation/config/config.instance";
import { logError } from "@/foundation/observability/log-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { whatsAppNumbersKeys } from "@/services/whatsapp/phone-numbers.keys";
import { settingsStore } from "@/stores/settings/use-settings-store";
import { useWhatsAppAnalytics } from "../../analytics/use-omnichannel-analytics";
import { readSignupMessage, SignupEvent, type SignupMessage } from "./signup-message";
import { useRegisterWhatsAppNumber } from "./use-register-whatsapp-number";
import { showSignupFailure } from "./use-whatsapp-auth";

const SIGNUP_TIMEOUT = 60_000;

/**
 * What is due once the account is connected: register this number, or nothing beyond clearing the
 * flag.
 */
type Signup = { kind: "register"; phoneNumberId: string } | { kind: "waba-only" };

const setConnecting = (value: boolean) => settingsStore.getState().setWhatsAppConnectingWaba(value);

/**
 * After a sign-up has finished, waits for the account connection that its login starts. Only a connection that ends
 * from then on counts, so that of an earlier sign-up is never taken for it.
 */
function createSignupWait(register: (phoneNumberId: string) => void) {
  // Set only while a wait runs. While it is undefined, the cache subscription ignores connections.
  let pending: Signup | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function end(): void {
    clearTimeout(timer);
    pending = undefined;
  }

  // Shared by a failed connection and the timeout. It ends the wait first, so the timer can't
  // report the same failure again.
  function fail(): void {
    end();
    setConnecting(false);
    showSignupFailure();
  }

  const unsubscribe = queryClient()
    .getMutationCache()
    .subscribe((event) => {
      if (!pending || event.type !== "updated") return;
      if (!matchMutation({ mutationKey: whatsAppNumbersKeys.connectMutation }, event.mutation)) return;
      if (event.action.type === "error") fail();
      if (event.action.type !== "success") return;
      // The flag stays set in this case, since `register` clears it after reloading the list.
      // Clearing it here would take the loader away before the number is registered.
      if (pending.kind === "register") register(pending.phoneNumberId);
      else setConnecting(false);
      end();
    });

  return {
    start(signup: Signup): void {
      // A second finish message replaces the first. Its timer is cleared before the new one
      // starts, so the new wait gets its full 60 seconds.
      end();
      pending = signup;
      setConnecting(true);
      timer = setTimeout(() => {
        fail();
        logError("WhatsApp embedded signup timed out waiting for WABA connect");
      }, SIGNUP_TIMEOUT);
    },
    dispose(): void {
      unsubscribe();
      end();
      setConnecting(false);
    },
  };
}

/** Follows Meta's sign-up window, and registers the number that the user has chosen in it. */
export function WhatsAppEmbeddedSignupListener() {
  const { register } = useRegisterWhatsAppNumber();
  const { trackSetupEventTriggered } = useWhatsAppAnalytics();
  // Effect events see the latest `register` and analytics, so the effect below can have an empty
  // dependency list. Running it again on a render would dispose of a wait in progress.
  const registerNumber = useEffectEvent((id: string) => void register(id));
  const trackSignup = useEffectEvent((event: SignupMessage["event"], context: SignupMessage["data"]) =>
    trackSetupEventTriggered("settings", "embedded_signup", event, context),
  );

  useEffect(() => {
    const wait = createSignupWait((id) => registerNumber(id));

    function handle({ event, data }: SignupMessage): void {
      const { phone_number_id, waba_id, current_step, error_message, error_code } = data;
      const track = (context: SignupMessage["data"]) => trackSignup(event, context);
      if (event === SignupEvent.Cancel) {
        track({ current_step });
      } else if (event === SignupEvent.Error) {
        track({ error_message });
        const message = "WhatsApp embedded signup error";
        logError(message, new Error(message, { cause: error_message }), { extra: { error_code } });
      } else if (event !== SignupEvent.Finish) {
        // Reached by the two finish events other than the plain `FINISH`. The account connection
        // is awaited, but no number is registered after it.
        wait.start({ kind: "waba-only" });
        track({ waba_id });
      } else if (phone_number_id) {
        wait.start({ kind: "register", phoneNumberId: phone_number_id });
        track({ phone_number_id, waba_id });
      }
    }

    function onMessage(event: MessageEvent): void {
      const message = readSignupMessage(event, getConfig().omnichannels.embeddedSignupOrigin);
      if (message) handle(message);
    }

    window.addEventListener("message", onMessage);
    return () => {
      window.removeEventListener("message", onMessage);
      wait.dispose();
    };
  }, []);

  return null;
}
