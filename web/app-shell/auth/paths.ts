/** Where people are after they have logged out. */
export const LOGGED_OUT_PATH = "/keep-on-chatting-with-customers";
export const APP_SIGN_IN_PATH = "/auth/app-signin";

/** Set by the accounts service when it returns somebody who has just founded their workspace. */
export const SIGN_UP_PARAM = "sign_up";

/** The value of `login` that selects the sign-in of the legacy chat application. */
export const CHAT_APPLICATION_LOGIN = "quintaro";
