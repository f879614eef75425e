/*
 * Offers a button that creates an invitation token, builds a join link from it and copies that
 * link. The outer component checks the permissions, and the inner one loads the login methods and
 * does the work. Each click asks for a new token, so two copies never come from the same request.
 */
import type { Placement } from "@floating-ui/react";
import { Button } from "@/design-system/button/Button";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { getConfig } from "@/foundation/config/config.instance";
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import { unwrap } from "@/foundation/http/api-client";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { Check } from "@/icons/lib/Check";
import { Link } from "@/icons/lib/Link";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { loginMethodsQuery } from "@/services/accounts/organizations/organizations.get-login-methods";
import { track } from "@/services/analytics/analytics.instance";
import { usePermissionResolver } from "@/services/permissions/use-permission";

const COPIED_DURATION = 3000;

interface InviteLinkButtonProps {
  /** For analytics. */
  buttonPlacement: string;
  tooltipPlacement?: Placement;
  /** A media query; only the icon shows while it matches. */
  customHideCtaBreakpoint?: string;
}

/** Copies a link with which one person can join. Suspends until it is known whether the organization allows that. */
export function InviteLinkButton(props: InviteLinkButtonProps) {
  // The query for the login methods sits in CopyLinkButton, so that it doesn't run, or suspend,
  // for somebody who lacks one of the two permissions.
  const { resolver: can } = usePermissionResolver();
  return can("AccessToZideVazOnly") && can("PerformZideVazInvitations") && <CopyLinkButton {...props} />;
}

function CopyLinkButton({
  buttonPlacement,
  tooltipPlacement,
  customHideCtaBreakpoint = "(width <= 600px)",
}: InviteLinkButtonProps) {
  const [enforcedMethod] = loginMethodsQuery.useSuspenseQuery().data;
  const isIconOnly = useMediaQuery(customHideCtaBreakpoint);
  const { isCopied, copyText } = useCopyToClipboard({ copiedDuration: COPIED_DURATION });
  const { run, isPending } = useAsyncAction();
  // Only the first login method is looked at. The return has to stay below the hooks, which must
  // run in the same order on each render.
  if (enforcedMethod?.login_method) return null;

  async function createLink(): Promise<string> {
    const { access_token } = await unwrap(accountsClient().generateInvitationToken());
    // The path is relative, so it replaces whatever follows the last slash of the server URL: a
    // base path of /app/ gives /app/join, but /app gives /join. URLSearchParams escapes the token.
    return new URL(`join?${new URLSearchParams({ access_token })}`, getConfig().auth.serverUrl).href;
  }

  async function copyLink(): Promise<void> {
    // Gets the promise, not the finished link, so that copying can begin before the token arrives:
    // browsers may refuse a clipboard write that starts too long after the click. If it rejects,
    // the click isn't tracked.
    await copyText(createLink());
    track().copyInviteLinkClicked({ placement: buttonPlacement });
  }

  const label = isCopied ? "Copied" : "Copy invite link";
  // Preventing the default of the mouse press leaves the focus where it was, such as in a form's
  // text field. The aria-label names the button when only its icon shows.
  return (
    <Button
      kind="plain"
      size="sm"
      icon={isCopied ? Check : Link}
      iconProps={isCopied ? { color: DesignToken.ContentBasicPositive } : undefined}
      aria-label={label}
      disabled={isPending}
      tooltipContent={
        <>
          Copy a unique invite link for <br />
          one person. It expires in 7 days.
        </>
      }
      tooltipProps={{ placement: tooltipPlacement }}
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => run(copyLink, { errorMessage: "Failed to copy invite link" })}
    >
      {isIconOnly ? undefined : label}
    </Button>
  );
}
