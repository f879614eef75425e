/*
 * Passes the result of a sign-in from the browser to the desktop application through the
 * `ruxo-app:` scheme. The loader cuts the query down to what the application's callback route
 * reads, and the page opens that address once mounted. Its text stays for whoever has to confirm
 * the browser's prompt or would rather go on in the web inbox.
 */
import { useEffect } from "react";
import { useLoaderData } from "react-router";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Link } from "@/design-system/link/Link";
import { Text } from "@/design-system/text/Text";
import { BASENAME } from "@/foundation/links/strip-basename";
import { RuxoLogoFull } from "@/icons/lib/RuxoLogoFull";
import styles from "./app-launch.module.css";
import { SIGN_UP_PARAM } from "./paths";

export function loader({ request }: { request: Request }) {
  const { searchParams } = new URL(request.url);
  // For example, `?code=a&state=b&sign_up=1` becomes `code=a&sign_up=1`; `URLSearchParams` encodes
  // the values again for the new address.
  const result = [...searchParams].filter(([name]) => name === "code" || name === SIGN_UP_PARAM);
  return { result: String(new URLSearchParams(result)) };
}

/** The end of a desktop sign-in in the system browser: offers to open the application with the result. */
export default function AppLaunchPage() {
  const { result } = useLoaderData<typeof loader>();

  useEffect(() => {
    location.href = `ruxo-app://auth/app-callback?${result}`;
  }, [result]);

  return (
    <main className={styles.page}>
      <Icon source={RuxoLogoFull} size="xxxlarge" aria-label="Ruxo" />
      <Heading as="h1" size="lg">
        Launching Ruxo
      </Heading>
      <Text as="p" textAlign="center">
        Click<strong>&nbsp;"Open Ruxo"</strong>&nbsp;to launch the desktop version.
        <br />
        Not working? <Link href={`${BASENAME}/inbox`}>Use Ruxo in your browser.</Link>
      </Text>
    </main>
  );
}
