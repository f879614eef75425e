import { openPopup } from "@/foundation/links/open-popup";
import { type ConnectPlan, runSignIn, type SignInResult } from "./sign-in";

const WINDOW_NAME = "ruxo-integration-sign-in";
const WIDTH = 600;
const HEIGHT = 720;

interface Reservation {
  popup: Window;
  control: AbortController;
  isFinalized: boolean;
}

export interface SignInFlow {
  run: (plan: ConnectPlan) => Promise<SignInResult>;
  cancel: () => void;
}

export type ReserveResult = { status: "reserved"; flow: SignInFlow } | { status: "error"; error: unknown };

let windowCount = 0;

function openEmptyWindow(): Window | null {
  const left = Math.round(window.screenX + (window.outerWidth - WIDTH) / 2);
  const top = Math.round(window.screenY + (window.outerHeight - HEIGHT) / 2);
  const features = `popup=yes,width=${WIDTH},height=${HEIGHT},left=${left},top=${top}`;
  // A window that is still closing would be opened again under its old name.
  return openPopup(`${WINDOW_NAME}-${++windowCount}`, features);
}

/**
 * Opens sign-in windows, one at a time. The browser allows a window only while it handles a click, so it is reserved
 * first, and led to the provider once the requests before that have been answered.
 */
export function createPopupReservation() {
  let current: Reservation | null = null;

  function finalize(reservation: Reservation): void {
    if (reservation.isFinalized) return;
    reservation.isFinalized = true;
    reservation.control.abort();
    if (!reservation.popup.closed) reservation.popup.close();
    if (current === reservation) current = null;
  }

  async function run(reservation: Reservation, plan: ConnectPlan): Promise<SignInResult> {
    const { popup, control } = reservation;
    if (control.signal.aborted) return { status: "cancelled" };
    try {
      return await runSignIn({ plan, popup, signal: control.signal });
    } catch (error) {
      return control.signal.aborted ? { status: "cancelled" } : { status: "error", error, reason: "oauth" };
    } finally {
      finalize(reservation);
    }
  }

  return {
    reserve(): ReserveResult {
      if (current) finalize(current);
      try {
        const popup = openEmptyWindow();
        if (!popup) return { status: "error", error: new Error("The integration connection popup was blocked") };
        const reservation = { popup, control: new AbortController(), isFinalized: false };
        current = reservation;
        return {
          status: "reserved",
          flow: { run: (plan) => run(reservation, plan), cancel: () => finalize(reservation) },
        };
      } catch (error) {
        return { status: "error", error };
      }
    },
    /** Closes the open window. Call it when its owner goes away. */
    finalize: () => current && finalize(current),
  };
}
