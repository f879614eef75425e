/*
 * Renders the empty state for a channel page that the user may not view, with a button that runs
 * the handler from useContactAdmin. The analyticsChannel prop goes only to that hook; the texts
 * are the same for every channel.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { LockBlack } from "@/icons/lib/LockBlack";
import { useForgetPage } from "@/routing/sections/use-track-section-navigation";
import { ChannelEmptyState } from "../kit/ChannelPromo";
import { useContactAdmin } from "./use-contact-admin";

export function ChannelAccessDenied({ analyticsChannel }: { analyticsChannel: string }) {
  const contactAdmin = useContactAdmin(analyticsChannel, "settings");
  useForgetPage();
  return (
    <ChannelEmptyState
      icon={<Icon source={LockBlack} />}
      title="Access denied"
      description="You don't have permission to view this page. Please contact your administrator."
      actions={
        <Button kind="primary" onClick={contactAdmin}>
          Contact admin
        </Button>
      }
    />
  );
}
