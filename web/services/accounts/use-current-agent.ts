import { accountQuery } from "./accounts.get";

/** Suspends until the signed-in account is loaded. */
export const useCurrentAgentAccountId = (): string => accountQuery.useSuspenseQuery().data.account_id;

/** The signed-in agent's id in the chat and configuration services. Suspends until the account is loaded. */
export const useCurrentAgentEmail = (): string => accountQuery.useSuspenseQuery().data.email.toLowerCase();
