/*
 * Shows TagInput and EmailTagInput in their sizes and states, each with working state behind it.
 * ShortcutsField holds the tags, passes them down and stores what onChange hands back, so the
 * examples can be edited. Sizes and States are built on it, while Emails keeps a state of its own.
 */
import { type ComponentProps, useState } from "react";
import { Link } from "@/icons/lib/Link";
import { Icon } from "../icon/Icon";
import { EmailTagInput } from "./EmailTagInput";
import { TagInput } from "./TagInput";
import type { TagItem } from "./tag-input.types";

type FieldProps = Partial<ComponentProps<typeof TagInput>> & { start?: TagItem[] };

/**
 * `start` is read on the first render only. The label and placeholder come before the spread, so
 * an example can replace them, while `tags` and `onChange` come after it and stay tied to the
 * state.
 */
export function ShortcutsField({ start = [], ...props }: FieldProps) {
  const [tags, setTags] = useState(start);
  return <TagInput aria-label="Shortcuts" placeholder="Add a shortcut" {...props} tags={tags} onChange={setTags} />;
}

/**
 * The last field passes neither size nor tags, so it falls back to `md` and is the one that shows
 * the placeholder.
 */
export function Sizes() {
  return (
    <div style={{ display: "grid", gap: 12, width: 320 }}>
      {(["sm-inline", "sm", "md", "lg"] as const).map((size) => (
        <ShortcutsField key={size} size={size} start={["hello", "thanks"]} />
      ))}
      <ShortcutsField />
    </div>
  );
}

export function Emails() {
  // With `maxTags={2}` the third address, at index 2, is over the limit. The second has no dot
  // after the @, which isEmailAddress doesn't accept.
  const [tags, setTags] = useState<TagItem[]>(["ada@aldermoss.example", "bruno@aldermoss", "chiara@shop.example"]);
  return (
    <div style={{ width: 320 }}>
      <EmailTagInput labelText="Send to" description="Up to two addresses" maxTags={2} tags={tags} onChange={setTags} />
    </div>
  );
}

export function States() {
  return (
    <div style={{ display: "grid", gap: 16, width: 320 }}>
      <ShortcutsField
        labelText="Pages"
        start={[
          { value: "/checkout", leftNode: <Icon source={Link} size="xsmall" /> },
          { value: "/x", kind: "error" },
        ]}
        error
        errorMessage="There is no page /x"
      />
      <ShortcutsField labelText="Pages" start={["/checkout"]} disabled />
      <ShortcutsField labelText="Pages" start={["/checkout", "/cart"]} readOnly />
    </div>
  );
}
