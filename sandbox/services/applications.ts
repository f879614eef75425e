import { createApi } from "../core/endpoint";
import { authenticateAccount } from "./authenticate";

const ERROR_CODES: Record<string, string> = { internal: "INTERNAL", not_found: "APPLICATION_NOT_FOUND" };

/** The marketplace of applications that extend chats and tickets. Handlers get the caller's `account`. */
export const applicationsApi = createApi(
  {
    basePath: "/services/applications",
    describeError: ({ type, message }) => ({ code: ERROR_CODES[type] ?? type.toUpperCase(), message }),
  },
  authenticateAccount,
);
