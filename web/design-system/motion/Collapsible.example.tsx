/*
 * Demonstrates `Collapsible` driven by a button, starting open. One generated id links the
 * button's `aria-controls` to the region, and one flag drives both `aria-expanded` and `isOpen`.
 */
import { useId, useState } from "react";
import { Button } from "../button/Button";
import { Text } from "../text/Text";
import { Collapsible } from "./Collapsible";

export function Details() {
  const [isOpen, setIsOpen] = useState(true);
  const id = useId();
  return (
    <div>
      <Button aria-expanded={isOpen} aria-controls={id} onClick={() => setIsOpen(!isOpen)}>
        Delivery details
      </Button>
      <Collapsible id={id} isOpen={isOpen}>
        <Text as="div">Orders placed before noon leave the same day.</Text>
      </Collapsible>
    </div>
  );
}
