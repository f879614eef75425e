import { StorageKeys } from "@/foundation/storage/json";

const { SIGN_UP_COMPLETED } = StorageKeys.SETUP;

/** Remembers for this window that the agent came through the sign-in. */
export const markSignUpCompleted = () => sessionStorage.setItem(SIGN_UP_COMPLETED, "1");

export const shouldTrackSignUpCompleted = () => sessionStorage.getItem(SIGN_UP_COMPLETED) === "1";

/** @public */
export const clearSignUpCompleted = () => sessionStorage.removeItem(SIGN_UP_COMPLETED);
