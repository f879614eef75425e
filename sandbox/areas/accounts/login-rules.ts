/*
 * Answers whether an account may sign in and whether an address may join, purely from the
 * workspace's settings and linked identities. Nothing here changes state.
 */
import type { Account } from "@/services/accounts/accounts.types";
import { SsoLoginMethod } from "@/services/accounts/organizations/organizations.types";
import type { Workspace } from "../../core/workspace";

const PUBLIC_MAIL_DOMAINS = ["gmail.com", "outlook.com", "hotmail.com", "yahoo.com", "icloud.com"];

export const isAvailableDomain = (domain: string): boolean => !PUBLIC_MAIL_DOMAINS.includes(domain);

/** The organization's identity provider knows everybody; other providers know those who have linked their account. */
export function isLinked(
  { loginSettings, externalIdentities }: Workspace,
  account: Account,
  method: SsoLoginMethod,
): boolean {
  if (method === SsoLoginMethod.Saml) return loginSettings.saml !== undefined;
  return externalIdentities.get(account.account_id)?.some(({ login_method }) => login_method === method) ?? false;
}

/**
 * With no required methods the list is empty and `every` yields true, so any account passes.
 */
export const canSignIn = (workspace: Workspace, account: Account): boolean =>
  workspace.loginSettings.methods.every(({ login_method }) => isLinked(workspace, account, login_method));

export const mayJoinByDomain = ({ organization, loginSettings }: Workspace, email: string): boolean =>
  organization.domain_whitelist === true &&
  loginSettings.domains.some((domain) => email.toLowerCase().endsWith(`@${domain}`));
