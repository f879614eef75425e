/*
 * Decides which products a viewer may remind an invited teammate of, and sends one welcome email
 * for each that has a template. The hook works out the products during rendering, so the cell
 * knows whether to offer the button. The login method is fetched only on sending, because it
 * determines whether template data goes along.
 */
import { uniq } from "es-toolkit";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import { getUnsentMessage } from "@/foundation/http/api-error";
import { AccountRole } from "@/services/accounts/account-roles";
import { accountQuery } from "@/services/accounts/accounts.get";
import { accountsClient } from "@/services/accounts/accounts.instance";
import type { Account, WelcomeEmail } from "@/services/accounts/accounts.types";
import { loginMethodsQuery } from "@/services/accounts/organizations/organizations.get-login-methods";
import { Product } from "@/services/accounts/products/products";
import { PERMISSION_RULES, type PermissionInput } from "@/services/permissions/permission-rules";
import { INVITATION_RULES } from "@/services/permissions/use-can-invite-teammates";
import { usePermissionResolver } from "@/services/permissions/use-permission";

/** The products whose invitation the viewer may remind the teammate of. */
export function getReminderProducts(teammate: Account, viewer: PermissionInput): Product[] {
  // An account can have several roles in one product, and each product should be reminded of once.
  const products = uniq(teammate.roles.map(({ product }) => product));
  const remindsOfApp = PERMISSION_RULES.PerformZideVazInvitationReminders(viewer);
  // Such viewers can remind of ZideVaz alone, and of nothing at all without the reminder
  // permission.
  if (PERMISSION_RULES.AccessToZideVazOnly(viewer)) {
    return products.filter((product) => remindsOfApp && product === Product.ZideVaz);
  }
  const invitable: Product[] = INVITATION_RULES.filter(([, isAllowed]) => isAllowed(viewer)).map(
    ([product]) => product,
  );
  // `every` is also true for an empty list, so a viewer with neither the reminder permission nor a
  // product to invite to stops here.
  if (!remindsOfApp && invitable.every((product) => viewer.roles[product]?.inactive)) return [];
  // Take a teammate with Accounts, Quintaro and Mirrowe, and a viewer who may invite to Quintaro:
  // the result is Quintaro. Mirrowe joins it if the viewer has the inviter role there.
  return products.filter(
    (product) =>
      product !== Product.Accounts &&
      product !== Product.ZideVaz &&
      (invitable.includes(product) || viewer.roles[product]?.role === AccountRole.Inviter),
  );
}

/** Undefined for a product that has no reminder. With single sign-on, the service chooses the template itself. */
export function getReminder(
  product: Product,
  { viewer, teammate, hasLoginMethod }: { viewer: Account; teammate: Account; hasLoginMethod: boolean },
): WelcomeEmail | undefined {
  const templates: Partial<Record<Product, Omit<WelcomeEmail, "product">>> = {
    [Product.ZideVaz]: {},
    [Product.Quintaro]: {
      new_account_template_alias: "accounts_agent_added",
      existing_account_template_alias: "accounts_invited",
      template_model: {
        adminName: viewer.name,
        adminEmail: viewer.email,
        host: new URL(getConfig().web.accounts).host,
        newLogin: teammate.email,
      },
    },
    [Product.Mirrowe]: {
      new_account_template_alias: "accounts_invitation_request_mrw",
      existing_account_template_alias: "accounts_invitation_request_mrw",
      template_model: { inviteSender: viewer.name, name: teammate.name, agentEmail: viewer.email },
    },
    [Product.Fernholt]: {
      email: viewer.email,
      new_account_template_alias: "accounts_agent_added_global_fernholt",
      existing_account_template_alias: "accounts_existing_agent_added_global_fernholt",
      template_model: { inviteSender: viewer.name, name: teammate.name },
    },
  };
  const template = templates[product];
  // The empty object for ZideVaz is truthy, so it still yields a reminder, one with just the
  // product. With a login method the spread adds nothing, and the other products are reduced to
  // that form too.
  return template && { ...(!hasLoginMethod && template), product };
}

export function useSendInvitationReminder(teammate: Account) {
  const viewer = accountQuery.useSuspenseQuery().data;
  const products = getReminderProducts(teammate, usePermissionResolver().input);
  const { run, isPending } = useAsyncAction();

  async function send(): Promise<void> {
    // An empty list of login methods counts as having none.
    const hasLoginMethod = Boolean((await loginMethodsQuery.fetch())[0]?.login_method);
    // The `?? []` makes `flatMap` skip products without a reminder.
    const reminders = products.flatMap((product) => getReminder(product, { viewer, teammate, hasLoginMethod }) ?? []);
    // The emails go out in parallel, so if one fails, the action reports a failure although others
    // may have been sent.
    await Promise.all(reminders.map((json) => unwrap(accountsClient().sendWelcomeEmail(teammate.account_id, json))));
  }

  return {
    canRemind: products.length > 0,
    isSubmitting: isPending,
    handleSendReminder: () =>
      run(send, { successMessage: "Reminder sent.", errorMessage: getUnsentMessage("Failed to send a reminder.") }),
  };
}
