/*
 * Tries the rule on a base case in which the alert is due, with a few inputs changed in each row.
 */
import { expect, test } from "vitest";
import { isNotificationsAlertDue } from "./is-notifications-alert-due";

/**
 * Permission is granted here, so a row that leaves it alone reaches the checks of the setting and
 * the ticket subscription.
 */
const off = {
  isHidden: false,
  isPermissionGranted: true,
  isEnabled: false,
  hasMessaging: true,
  hasTicketing: true,
  isSubscribedToTickets: false,
};

test.each([
  [{}, true],
  [{ isHidden: true, isPermissionGranted: false }, false],
  [{ isPermissionGranted: false, isEnabled: true, isSubscribedToTickets: true }, true],
  [{ isPermissionGranted: false, hasMessaging: false, hasTicketing: false }, false],
  [{ isEnabled: true }, false],
  [{ isEnabled: true, hasMessaging: false }, true],
  [{ isSubscribedToTickets: undefined }, false],
  [{ isSubscribedToTickets: true }, false],
  [{ hasTicketing: false, isSubscribedToTickets: undefined }, true],
  [{ hasTicketing: false, isEnabled: true }, false],
])("with notifications off but %o, the alert is due: %s", (changes, isDue) => {
  // The changes come last, so an explicit undefined replaces the base's false.
  expect(isNotificationsAlertDue({ ...off, ...changes })).toBe(isDue);
});
