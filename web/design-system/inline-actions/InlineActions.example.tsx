/*
 * Two uses of `InlineActions` with the same button: the first leaves visibility to hover and
 * focus, the second pins the actions open with `actionsVisible`.
 */
import { Edit } from "@/icons/lib/Edit";
import { Button } from "../button/Button";
import { Text } from "../text/Text";
import { InlineActions } from "./InlineActions";

const edit = <Button kind="plain" size="xs" icon={Edit} aria-label="Edit" />;

export function OnHover() {
  return (
    <InlineActions actions={edit}>
      <Text>Point at the name</Text>
    </InlineActions>
  );
}

export function Always() {
  return (
    <InlineActions actions={edit} actionsVisible>
      <Text>Ada Winter</Text>
    </InlineActions>
  );
}
