/*
 * Draws an error's icon, message and details, and turns its list of action names into buttons.
 * Each name is looked up twice, in `LABELS` for the text and in `effects` for the click handler,
 * so a new action needs an entry in both. The order of the list decides the look: the first button
 * is primary, the others secondary.
 */
import { useNavigate } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { reloadPage } from "@/foundation/stale-build/page-server";
import { Button } from "../button/Button";
import { Heading } from "../heading/Heading";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import styles from "./ErrorBox.module.css";
import { ErrorAction, type ErrorContent } from "./error-content";

const LABELS = {
  [ErrorAction.GoToInbox]: "Go to inbox",
  [ErrorAction.StartAgain]: "Go to inbox",
  [ErrorAction.LogOut]: "Log out",
  [ErrorAction.Reload]: "Reload",
};

/** Replaces a screen that can't be shown. */
export function ErrorBox({ message, details, icon, actions }: ErrorContent) {
  const navigate = useNavigate();
  const effects = {
    [ErrorAction.GoToInbox]: () => navigate(AppPaths.inbox.base),
    // Has the same label as `GoToInbox` but goes to the root path, so a list with both would show
    // two buttons with one text.
    [ErrorAction.StartAgain]: () => navigate("/"),
    [ErrorAction.LogOut]: () => navigate(AppPaths.signOut),
    [ErrorAction.Reload]: reloadPage,
  };
  return (
    <div role="alert" data-error-page className={styles["error-box"]}>
      <Icon source={icon} size="large" className={styles["error-box__icon"]} />
      <Heading as="h1" size="md" textWrap="balance">
        {message}
      </Heading>
      <Text as="p" textWrap="balance" className={styles["error-box__details"]}>
        {details}
      </Text>
      <div className={styles["error-box__actions"]}>
        {actions.map((action, place) => (
          <Button key={action} kind={place === 0 ? "primary" : "secondary"} onClick={effects[action]}>
            {LABELS[action]}
          </Button>
        ))}
      </div>
    </div>
  );
}
