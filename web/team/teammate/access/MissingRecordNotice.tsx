import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { LockBlack } from "@/icons/lib/LockBlack";

/** Takes the place of a tab's settings when the teammate or the viewer lacks its product. */
export function MissingRecordNotice({ subject }: { subject: "chats" | "tickets" }) {
  return (
    <EmptyState
      centered
      icon={<Icon source={LockBlack} />}
      title={`No access to ${subject}`}
      description={`These settings need access to ${subject}, which is managed on the General tab.`}
    />
  );
}
