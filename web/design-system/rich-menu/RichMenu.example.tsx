/*
 * Renders a menu whose checkbox entry flips local state and leaves the menu open, so the change
 * from On to Off can be seen, next to a link entry that closes it.
 */
import { useState } from "react";
import { Button } from "../button/Button";
import { RichMenu } from "./RichMenu";
import { RichMenuGroup, RichMenuItem } from "./RichMenuItem";

export function WithCheckbox() {
  // Lives outside the menu, so the choice outlasts closing it.
  const [hasSound, setHasSound] = useState(true);
  return (
    <RichMenu
      ariaLabel="Preferences"
      placement="bottom-start"
      triggerRenderer={(props) => <Button {...props}>Preferences</Button>}
    >
      <RichMenuGroup label="Notifications">
        <RichMenuItem checked={hasSound} keepOpenOnClick onClick={() => setHasSound(!hasSound)}>
          Sound <span>{hasSound ? "On" : "Off"}</span>
        </RichMenuItem>
      </RichMenuGroup>
      <RichMenuGroup label="Help">
        <RichMenuItem href="https://help.example">Help center</RichMenuItem>
      </RichMenuGroup>
    </RichMenu>
  );
}
