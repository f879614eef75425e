interface Input {
  isHidden: boolean;
  isPermissionGranted: boolean;
  /** The agent's choice in the settings. */
  isEnabled: boolean;
  hasMessaging: boolean;
  hasTicketing: boolean;
  /** Whether this device gets the notifications of tickets. Undefined until that is known. */
  isSubscribedToTickets: boolean | undefined;
}

/** Whether the agent may miss a message because notifications are off. */
export function isNotificationsAlertDue(input: Input): boolean {
  const { isHidden, isPermissionGranted, isEnabled, hasMessaging, hasTicketing, isSubscribedToTickets } = input;
  if (isHidden || !(hasMessaging || hasTicketing)) return false;
  if (!isPermissionGranted) return true;
  if (!hasTicketing) return !isEnabled;
  return isSubscribedToTickets === false && (!hasMessaging || !isEnabled);
}
