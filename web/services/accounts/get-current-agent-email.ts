import { accountQuery } from "./accounts.get";
import { ME } from "./accounts.instance";

/** The agent id of the signed-in person; nothing until the account is loaded. */
export function getCurrentAgentEmail(): string | undefined {
  return accountQuery.read(ME)?.email.toLowerCase();
}
