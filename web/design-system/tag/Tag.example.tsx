/*
 * Shows Tag in its kinds, sizes and states. The lists of kinds and sizes are shared by the
 * examples that map over them. Only Removable keeps state; elsewhere the handlers are empty and
 * are there because Tag changes its look or adds a button when it gets one.
 */
import { useState } from "react";
import { Add } from "@/icons/lib/Add";
import { Crown } from "@/icons/lib/Crown";
import { Flex } from "../flex/Flex";
import { Icon } from "../icon/Icon";
import { Loader } from "../loader/Loader";
import { Tag, type TagKind } from "./Tag";

/**
 * The order matters: Outlined takes the first eight, so a kind inserted before "ai-agent" changes
 * what it shows.
 */
const KINDS: TagKind[] = [
  "default",
  "success",
  "error",
  "warning",
  "info",
  "purple",
  "black",
  "gray",
  "ai-agent",
  "gradient01",
  "gradient02",
  "gradient03",
  "gradient04",
  "gradient05",
  "gradient06",
  "gradient07",
  "gradient08",
  "gradient09",
  "gradient10",
  "gradient11",
];
/**
 * `as const` keeps the literal types, which the `size` prop needs; a plain string array wouldn't
 * fit.
 */
const SIZES = ["sm", "md", "lg", "xl"] as const;
const row = { flexWrap: "wrap" } as const;

export function Kinds() {
  return (
    <Flex gap="8px" style={row}>
      {KINDS.map((kind) => (
        <Tag key={kind} kind={kind}>
          {kind}
        </Tag>
      ))}
    </Flex>
  );
}

/**
 * The slice ends with "gray" and leaves out "ai-agent" and the gradients. `mode` and `onClick` are
 * both needed for the text to become a button that the keyboard can reach.
 */
export function Outlined() {
  return (
    <Flex gap="8px" style={row}>
      {KINDS.slice(0, 8).map((kind) => (
        <Tag
          key={kind}
          kind={kind}
          outline
          mode="interactive"
          rightNode={<Icon source={Add} size="xsmall" />}
          onClick={() => {}}
        >
          {kind}
        </Tag>
      ))}
    </Flex>
  );
}

/**
 * The first row shows the remove button at each size, the second the icon-only form. The two rows
 * are separate arrays, so they can use the same keys.
 */
export function Sizes() {
  return (
    <Flex gap="8px" style={row}>
      {SIZES.map((size) => (
        <Tag key={size} size={size} value="12 scopes" onRemove={() => {}} />
      ))}
      {SIZES.map((size) => (
        <Tag key={size} size={size} kind="warning" iconOnly>
          <Icon source={Crown} size="small" />
        </Tag>
      ))}
    </Flex>
  );
}

export function Removable() {
  const [tags, setTags] = useState(["refund", "damaged in transport, photos sent", "VIP"]);
  // Tags are told apart by their text, which is also their key. Two equal texts would clash as
  // keys and be removed together.
  const remove = (tag: string) => setTags(tags.filter((other) => other !== tag));
  return (
    <Flex gap="8px" style={row}>
      {tags.map((tag) => (
        <Tag key={tag} dismissibleOnHover onRemove={() => remove(tag)} style={{ maxWidth: 160 }}>
          {tag}
        </Tag>
      ))}
    </Flex>
  );
}

/**
 * The disabled tag gets `onRemove` but shows no remove button, since Tag leaves it out while
 * disabled. The loader sits in `leftNode`, beside the text.
 */
export function States() {
  return (
    <Flex gap="8px" style={row}>
      <Tag isEditing>editing</Tag>
      <Tag disabled onRemove={() => {}}>
        disabled
      </Tag>
      <Tag leftNode={<Loader size="sm" />}>saving</Tag>
      <Tag mode="interactive" onClick={() => {}}>
        interactive
      </Tag>
    </Flex>
  );
}
