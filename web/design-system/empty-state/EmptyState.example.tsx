/*
 * Shows the placeholder in each variant, and the full one also in a narrow panel and with an
 * image. The examples share an icon and a pair of buttons, which are plain React elements and can
 * be rendered in several places.
 */
import { Chats } from "@/icons/lib/Chats";
import { Button } from "../button/Button";
import { Icon } from "../icon/Icon";
import { EmptyState } from "./EmptyState";

/**
 * A data URL, so that no image file is needed. `%23` stands for "#", which unencoded would begin
 * the URL's fragment and cut the drawing short.
 */
const IMAGE =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='400' height='200'%3E%3Crect width='400' height='200' fill='%23c2dbfe'/%3E%3Ccircle cx='200' cy='100' r='48' fill='%230066ff'/%3E%3C/svg%3E";
const icon = <Icon source={Chats} />;
const actions = (
  <>
    <Button kind="primary">Start a chat</Button>
    <Button>See the archive</Button>
  </>
);

export function Full() {
  return (
    <EmptyState
      icon={icon}
      title="No chats are waiting"
      description="New chats show up here as soon as a customer writes."
      actions={actions}
    />
  );
}

/**
 * At 300 pixels the panel is under the limit of 350, so the placeholder takes its narrow form. The
 * fixed height gives `centered` some space to center in.
 */
export function InNarrowPanel() {
  return (
    <div style={{ width: 300, height: 360, border: "1px solid var(--border-basic-secondary)", borderRadius: 8 }}>
      <EmptyState
        centered
        icon={icon}
        title="Select a customer from the list"
        description="Their details and orders show up here."
        actions={<Button size="sm">Show all</Button>}
      />
    </div>
  );
}

export function WithImage() {
  return <EmptyState image={IMAGE} title="Answer faster with canned responses" actions={actions} />;
}

/**
 * Without a description the text is just the heading, which is a size smaller in this variant.
 */
export function Inline() {
  return (
    <EmptyState
      variant="inline"
      icon={<Icon source={Chats} />}
      title="No skipped questions"
      actions={<Button size="sm">Refresh</Button>}
    />
  );
}

export function Setup() {
  return (
    <div style={{ height: 480, border: "1px solid var(--border-basic-secondary)", borderRadius: 8 }}>
      <EmptyState
        variant="setup"
        image={IMAGE}
        title="Get Instagram messages as chats"
        description="Connect your account, and answer from the inbox."
        actions={<Button kind="primary">Connect</Button>}
      />
    </div>
  );
}
