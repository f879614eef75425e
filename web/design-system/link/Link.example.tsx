import { Text } from "../text/Text";
import { Link } from "./Link";

export function InText() {
  return (
    <Text>
      Read <Link href="#help">how routing works</Link> before you turn it on.
    </Text>
  );
}

export function Bold() {
  return (
    <Link href="#orders" bold>
      All orders
    </Link>
  );
}
