/*
 * Sends one invitation for one product without inviting twice on a repeat, puts failures into
 * words and works out whom to skip. `sendInvitation` picks a joiner by product, and every joiner
 * pairs its create call with a way to find and update what an earlier, unanswered call left
 * behind. Attempts are kept by product and address at module level, and `unwelcomed` holds
 * accounts between joining and the welcome e-mail. `getSkipList` reads that same state, so an
 * address whose welcome is still due can be invited again.
 */
import { upperFirst } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { getApiErrorPayload, getErrorBody, isApiError, isUnanswered } from "@/foundation/http/api-error";
import { createAttempts, createOnce } from "@/foundation/http/create-once";
import { parseEmailList } from "@/foundation/validation/email";
import type { AccountRole } from "@/services/accounts/account-roles";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { Account, AccountResponse } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { SsoApiError, SsoApiErrorType } from "@/services/accounts/sso-api.error";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import { ConfigurationApiErrorType } from "@/services/configuration/configuration-api.error";
import { toFernholtRole } from "@/services/fernholt/agents/agent-account-role";
import { cacheCreatedAgent } from "@/services/fernholt/agents/agents.create";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { mirroweTeammatesClient } from "@/services/mirrowe/teammates.instance";
import { getAgentId } from "../roles/teammate-identity";

export interface Invitation {
  email: string;
  /** Derived from the e-mail address when empty. */
  name?: string;
  product: Product;
  role: AccountRole;
}

export const InvitationFailureCategory = {
  /** The e-mail address belongs to another organization. */
  OrgConflict: "org-conflict",
  Technical: "technical",
  /** No request tells whether the e-mail went out. */
  Unanswered: "unanswered",
} as const;
export type InvitationFailureCategory = (typeof InvitationFailureCategory)[keyof typeof InvitationFailureCategory];

export interface InvitationOutcome {
  email: string;
  product: Product;
  /**
   * Absent on a success, but also on a failure that `getFailureCategory` can't place, so its
   * absence alone doesn't mean that the invitation went out.
   */
  failureCategory?: InvitationFailureCategory;
}

export interface InvitationResult {
  successful: InvitationOutcome[];
  failed: InvitationOutcome[];
}

/** The e-mail addresses that already have each product. */
export type SkipInvitations = Partial<Record<Product, string[]>>;

/** "anna.k@example.com" gives "Anna K". */
export function deriveName(email: string): string {
  const [localPart = ""] = email.split(/[@+]/);
  return localPart.split(/[._-]/).filter(Boolean).map(upperFirst).join(" ") || email;
}

/**
 * Both sides go through `getAgentId`, so they are compared in the same form.
 */
const hasAddress = (email: string) => (person: { email: string }) => getAgentId(person) === getAgentId({ email });

/*
 * An e-mail address joins a product once, so whoever has it after an unanswered attempt has been invited.
 */

const joinChats = createOnce({
  create: ({ email, name, role }: Required<Invitation>): Promise<{ id: string }> =>
    unwrap(agentsClient().create({ id: getAgentId({ email }), name, role })),
  find: async ({ email }) => (await unwrap(agentsClient().list())).find(({ id }) => id === getAgentId({ email })),
  // Hands back the id itself, so that an update resolves to the same shape as a create.
  async update({ id }, { role }) {
    await unwrap(agentsClient().update({ id, role }));
    return { id };
  },
});

const joinHelpDesk = createOnce({
  create: ({ email, name, role }: Required<Invitation>) =>
    unwrap(fernholtAgentsClient().create({ email, name, roles: [toFernholtRole(role)] })),
  find: async ({ email }) => (await unwrap(fernholtAgentsClient().list())).find(hasAddress(email)),
  update: ({ ID }, { role }) => unwrap(fernholtAgentsClient().update(ID, { roles: [toFernholtRole(role)] })),
});

/**
 * The role has to match as well as the product. An account that holds the product under a
 * different role isn't reported as found.
 */
const findMember = async ({ email, product, role }: Invitation) =>
  (await unwrap(accountsClient().list())).find(
    (account) =>
      hasAddress(email)(account) && account.roles?.some((entry) => entry.product === product && entry.role === role),
  );

const changeRole = (accountId: string, { product, role }: Invitation) =>
  unwrap(accountsClient().setRoles(accountId, { roles: [{ product, role }] }));

const joinOrganization = createOnce({
  create: ({ email, name, product, role }: Required<Invitation>) =>
    unwrap(accountsClient().invite({ email, name, roles: [{ product, role }] })),
  find: findMember,
  update: ({ account_id }, invitation) => changeRole(account_id, invitation),
});

const joinMirrowe = createOnce({
  /** The response doesn't bring the account. */
  create: ({ email, role }: Required<Invitation>): Promise<AccountResponse | undefined> =>
    unwrap(mirroweTeammatesClient().invite({ email, role })).then(() => undefined),
  find: findMember,
  // After a plain create there is no member to work with, because `create` resolves to undefined;
  // only a member that `findMember` returned has an id to change the role of.
  update: async (member, invitation) => member && changeRole(member.account_id, invitation),
});

const getAttempt = createAttempts();

/** Those who have joined the organization without a welcome e-mail, by address. Another invitation sends it. */
const unwelcomed = new Map<string, { accountId: string; role: AccountRole }>();

/**
 * True in two cases: the account exists but its welcome e-mail hasn't succeeded, or an attempt to
 * join the organization is still open. The key has to be built exactly as in `sendInvitation`, or
 * the open attempt is missed.
 */
const awaitsWelcome = (address: string) =>
  unwelcomed.has(address) || getAttempt(`${Product.ZideVaz} ${address}`).current !== undefined;

/** Each of the separate products takes its invitations itself; the accounts service takes the rest. */
export async function sendInvitation({ name, ...invitation }: Invitation): Promise<void> {
  const { email, product, role } = invitation;
  const request = { ...invitation, name: name || deriveName(email) };
  const address = getAgentId({ email });
  // A repeat for the same product and address meets the same attempt, while the same address in
  // another product gets its own.
  const attempt = getAttempt(`${product} ${address}`);
  if (product === Product.Quintaro) await joinChats(request, attempt);
  else if (product === Product.Mirrowe) await joinMirrowe(request, attempt);
  else if (product === Product.Fernholt) await cacheCreatedAgent(await joinHelpDesk(request, attempt));
  else {
    const joined = unwelcomed.get(address);
    // A repeat with the same role goes straight to the e-mail, using the account id kept from last
    // time. With a different role the kept id isn't enough, and the join runs again so that the
    // new role reaches the account.
    const accountId = joined?.role === role ? joined.accountId : (await joinOrganization(request, attempt)).account_id;
    // Recorded before the e-mail is requested, so a failure there leaves the entry behind for the
    // next invitation. The entry is removed only once the request has succeeded.
    unwelcomed.set(address, { accountId, role });
    await unwrap(accountsClient().sendWelcomeEmail(accountId, { product }));
    unwelcomed.delete(address);
  }
}

/** Brings the invited into the lists. The accounts list also refreshes each cached account. */
export async function refreshInvited(): Promise<void> {
  // All three lists are invalidated whichever product was joined, and the accounts are prefetched
  // only after that, so the prefetch doesn't settle for the old list.
  await Promise.all([accountsQuery.invalidate(), agentsQuery.invalidate(), fernholtAgentsQuery.invalidate()]);
  await accountsQuery.prefetch();
}

export const usesChatsElsewhere = (error: unknown): boolean =>
  isApiError(error) && getApiErrorPayload(error.data)?.type === ConfigurationApiErrorType.AlreadyExists;

export function getFailureCategory(error: unknown): InvitationFailureCategory | undefined {
  // Comes first because this conflict is recognised by its payload, not by being an `SsoApiError`;
  // the next line would otherwise let it go uncategorised.
  if (usesChatsElsewhere(error)) return InvitationFailureCategory.OrgConflict;
  if (!(error instanceof SsoApiError)) return undefined;
  // Has to precede the check of the error type, or a lost response would be reported as a
  // technical failure although the e-mail may be out.
  if (isUnanswered(error)) return InvitationFailureCategory.Unanswered;
  return error.errorType === SsoApiErrorType.Conflict
    ? InvitationFailureCategory.OrgConflict
    : InvitationFailureCategory.Technical;
}

export function getInvitationErrorMessage(error: unknown): string {
  if (error instanceof SsoApiError) {
    return error.description || "An unexpected SSO error occurred while processing the invitation";
  }
  // The body is untyped, so the description is used only if it is a string with content. An error
  // that isn't an API error yields an empty object and so the general sentence.
  const { error_description }: { error_description?: unknown } = isApiError(error) ? getErrorBody(error) : {};
  return typeof error_description === "string" && error_description
    ? error_description
    : "An unexpected error occurred while processing the invitation";
}

export function getInvitationFailureMessage(
  category: InvitationFailureCategory,
  { demonstrative, count }: { demonstrative: boolean; count: number },
): string {
  // The demonstratives carry their own trailing space, so they can be left out without leaving a
  // double one. A count of 1 gives "this invitation" and "address is"; every other count takes the
  // plural.
  const [these, invitations, addresses] =
    count === 1 ? ["this ", "invitation", "address is"] : ["these ", "invitations", "addresses are"];
  if (category === InvitationFailureCategory.Unanswered)
    return `The connection was lost. The ${invitations} may have been sent anyway.`;
  return category === InvitationFailureCategory.OrgConflict
    ? `We couldn't send ${demonstrative ? these : ""}${invitations} because the email ${addresses} connected to another organization.`
    : `We couldn't send ${demonstrative ? these : "your "}${invitations} due to an unexpected technical error.`;
}

export function getSkipList(emails: string, products: Product[], accounts: readonly Account[]) {
  const addresses = parseEmailList(emails);
  const skipInvitations: SkipInvitations = {};
  for (const product of products) {
    const holders = accounts.filter(({ roles }) => roles.some((entry) => entry.product === product)).map(getAgentId);
    // Having the ZideVaz role isn't enough to be skipped, since the role is there before the
    // welcome e-mail is sent. Other products have no such second step.
    const isInvited = (address: string) =>
      holders.includes(address) && !(product === Product.ZideVaz && awaitsWelcome(address));
    const skipped = addresses.filter(isInvited);
    // A product without matches gets no key, and callers rely on that to tell which products have
    // skips.
    if (skipped.length > 0) skipInvitations[product] = skipped;
  }
  // `every` is true for an empty list, hence the length check on the products. With two addresses
  // of which one has Quintaro, 1 differs from 2 and the invitation can go ahead. With no
  // addresses, the missing entry gives undefined, which never equals 0.
  const shouldSkipAllInvitations =
    products.length > 0 && products.every((product) => skipInvitations[product]?.length === addresses.length);
  return { skipInvitations, shouldSkipAllInvitations };
}
