type Email = string | null | undefined;

/** Whether the ticket's replies go to another e-mail address than the customer's record has. */
export const hasEmailMismatch = (requesterEmail: Email, customerEmail: Email): boolean =>
  Boolean(requesterEmail && customerEmail && requesterEmail.toLowerCase() !== customerEmail.toLowerCase());
