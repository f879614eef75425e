/*
 * Shows `ContentHeader` with a plain text title, with nodes on both sides, and with a title built
 * by the caller.
 */
import { Chats } from "@/icons/lib/Chats";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { Search } from "@/icons/lib/Search";
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import { Icon } from "../icon/Icon";
import { ContentHeader } from "./ContentHeader";
import { ContentHeaderTitle } from "./ContentHeaderTitle";

export function TitleAlone() {
  return <ContentHeader title="All chats" />;
}

/**
 * The title is long so that it has to share a row with both side nodes. The buttons have only
 * icons, so `aria-label` gives them their names.
 */
export function WithActions() {
  return (
    <ContentHeader
      title="Conversations of the whole team that wait for an answer since this morning"
      leftNode={<Icon source={Chats} />}
      rightNode={
        <>
          <Button kind="plain" size="sm" icon={<Icon source={Search} />} aria-label="Search" />
          <Button kind="plain" size="sm" icon={<Icon source={MoreHoriz} />} aria-label="More" />
        </>
      }
    />
  );
}

/**
 * An element is rendered as it is, so the heading has to be brought along in `ContentHeaderTitle`.
 */
export function OwnTitle() {
  return (
    <ContentHeader
      title={
        <Flex gap="8px">
          <ContentHeaderTitle>Anna Nowak</ContentHeaderTitle>
          <Icon source={Chats} size="small" />
        </Flex>
      }
    />
  );
}
