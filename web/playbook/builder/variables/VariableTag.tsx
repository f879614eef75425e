/*
 * Draws a variable reference in a Lexical editor as a tag, with its details in a tooltip and a
 * button that removes it. The node key ties the component to its node: the selected look is read
 * through it, and removal finds the node by it inside an editor update.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useLexicalNodeSelection } from "@lexical/react/useLexicalNodeSelection";
import { $getNodeByKey, type NodeKey } from "lexical";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { $removeInline } from "@/design-system/rich-text/inline-nodes";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Close } from "@/icons/lib/Close";
import { getValueTypeKind } from "./value-type-kind";
import styles from "./variable-editor.module.css";

export interface VariableTagContent {
  /** The reference's path. */
  variableId: string;
  label: string;
  valueType: string;
  /**
   * Without it the tooltip shows the value type alone. An empty label or path is left out as well.
   */
  tooltip?: { sourceLabel: string; pathInSource: string };
}

interface VariableTagProps extends VariableTagContent {
  nodeKey: NodeKey;
}

/** The pill that stands for a reference. */
export function VariableTag({ nodeKey, label, valueType, tooltip }: VariableTagProps) {
  const [editor] = useLexicalComposerContext();
  // Used for styling only. It is also true when a text selection spans the tag.
  const [isSelected] = useLexicalNodeSelection(nodeKey);

  function remove(): void {
    editor.update(() => {
      // Lexical's `$` functions work only within such a callback. The node is looked up afresh and
      // may be gone by now, in which case nothing happens.
      const node = $getNodeByKey(nodeKey);
      if (node) $removeInline(node);
    });
    // The clicked button disappears with its tag, so the focus goes back to the editor and typing
    // can continue.
    editor.focus();
  }

  // Preventing the default on mouse down keeps the focus and the selection in the editor until the
  // click arrives. The negative tab index keeps the remove buttons out of the tab order.
  return (
    <Tooltip
      kind="invert"
      portal
      triggerAs="span"
      triggerClassName={styles.tag__trigger}
      triggerRenderer={
        <Tag
          size="sm"
          kind={getValueTypeKind(valueType)}
          className={classNames(styles.tag, isSelected && styles["tag--selected"])}
          rightNode={
            <Button
              kind="plain"
              size="2xs"
              icon={Close}
              aria-label="Remove variable"
              data-variable-remove-button="true"
              tabIndex={-1}
              className={styles.tag__remove}
              onMouseDown={(event) => event.preventDefault()}
              onClick={remove}
            />
          }
        >
          {label}
        </Tag>
      }
    >
      <span className={styles.tag__details}>
        <span>{valueType}</span>
        {tooltip?.sourceLabel && <span>{tooltip.sourceLabel}</span>}
        {tooltip?.pathInSource && <span>{tooltip.pathInSource}</span>}
      </span>
    </Tooltip>
  );
}
