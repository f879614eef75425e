/*
 * Shows list items in a column 240 pixels wide: a bare one, one with icons and a long bold text,
 * one with its own markup and a tag, and a warning. The `<em>` content bypasses the overflow
 * tooltip that string content gets.
 */
import { Chats } from "@/icons/lib/Chats";
import { Check } from "@/icons/lib/Check";
import { Delete } from "@/icons/lib/Delete";
import { Icon } from "../icon/Icon";
import { Tag } from "../tag/Tag";
import { ListItem } from "./ListItem";

export function Rows() {
  return (
    <div style={{ display: "grid", gap: 12, width: 240 }}>
      <ListItem>Archive</ListItem>
      <ListItem leftNode={<Icon source={Chats} />} rightNode={<Icon source={Check} size="small" />} boldText>
        Conversations that nobody has answered since Monday
      </ListItem>
      <ListItem textSize="sm" rightNode={<Tag size="sm">New</Tag>}>
        <em>Own content</em>
      </ListItem>
      <ListItem kind="warning" leftNode={<Icon source={Delete} />}>
        Delete
      </ListItem>
    </div>
  );
}
