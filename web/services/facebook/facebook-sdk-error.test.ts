/*
 * Fixes how Graph API error numbers map to the error codes used here.
 */
import { expect, test } from "vitest";
import { toFacebookSdkErrorCode } from "./facebook-sdk-error";

// Subcode 463 matters only beside code 190; with 17 it is ignored. 299 is still a permission
// error, 300 no longer is.
test.each([
  [190, 463, "TokenExpired"],
  [190, 460, "SessionInvalidated"],
  [190, 458, "AppNotAuthorized"],
  [190, undefined, "TokenInvalid"],
  [17, 463, "RateLimitExceeded"],
  [10, undefined, "PermissionDenied"],
  [200, undefined, "PermissionDenied"],
  [299, undefined, "PermissionDenied"],
  [2, undefined, "ServiceUnavailable"],
  [300, undefined, "GraphApiError"],
])("Graph API error %s/%s is %s", (code, error_subcode, expected) => {
  expect(toFacebookSdkErrorCode({ code, error_subcode })).toBe(expected);
});
