import { useMemo, type ReactNode } from 'react';
import { StyleSheet, View, type TextStyle } from 'react-native';
import { openUrl } from '../../platform/openUrl';
import { EdgePressable } from '../../theme/EdgePressable';
import { CachedImage } from '../../theme/images/CachedImage';
import { Text } from '../../theme/Text';
import { TextLink } from '../../theme/TextLink';
import { announcementBodyStyle, styleOfTag } from './announcementBodyStyle';
import {
  parseAnnouncementMarkup,
  type AnnouncementElement,
  type AnnouncementNode,
} from './announcementMarkup';

const BLOCK_TAGS = ['p', 'h1', 'h2', 'h3', 'ul', 'ol', 'img'];

const isHttps = (address = ''): boolean => /^https:\/\//i.test(address);

/** A text cannot hold a block, so whatever holds one is a block itself. */
const isBlock = (node: AnnouncementNode): node is AnnouncementElement =>
  typeof node !== 'string' && (BLOCK_TAGS.includes(node.tag) || node.children.some(isBlock));

function openLink(href: string): void {
  if (isHttps(href)) openUrl(href).catch(() => undefined);
}

const hrefInside = ({ tag, attributes }: AnnouncementElement, href?: string) =>
  tag === 'a' ? (attributes.href ?? '') : href;

/** `href` is the address of the link around the node. */
function drawInline(node: AnnouncementNode, key: number, href?: string): ReactNode {
  if (typeof node === 'string') {
    if (href === undefined) return node;
    return (
      <TextLink key={key} onPress={() => openLink(href)}>
        {node}
      </TextLink>
    );
  }
  if (node.tag === 'br') return '\n';
  return (
    <Text key={key} style={styleOfTag(node.tag)}>
      {node.children.map((child, index) => drawInline(child, index, hrefInside(node, href)))}
    </Text>
  );
}

function Picture({ src, alt, href }: AnnouncementElement['attributes']) {
  if (!isHttps(src)) return null;
  const image = (
    <CachedImage
      source={{ uri: src }}
      contentFit="contain"
      accessibilityLabel={alt || 'imagem'}
      style={styles.picture}
    />
  );
  if (href === undefined) return image;
  return (
    <EdgePressable accessibilityRole="link" onPress={() => openLink(href)}>
      {image}
    </EdgePressable>
  );
}

/** What the text around a node hands on to it. */
interface Surroundings {
  style: TextStyle;
  href?: string;
}

function Block({ node, style, href }: Surroundings & { node: AnnouncementElement }) {
  const { tag, attributes, children } = node;
  if (tag === 'img') return <Picture src={attributes.src} alt={attributes.alt} href={href} />;
  if (tag !== 'ul' && tag !== 'ol')
    return (
      <View style={BLOCK_TAGS.includes(tag) && styles.paragraph}>
        <Flow nodes={children} style={{ ...style, ...styleOfTag(tag) }} href={hrefInside(node, href)} />
      </View>
    );
  return (
    <View style={styles.paragraph}>
      {children.map((child, index) => (
        <View key={index} style={styles.item}>
          <Text style={[announcementBodyStyle, styles.marker, tag === 'ol' && styles.number]}>
            {tag === 'ol' ? `${index + 1}.` : '•'}
          </Text>
          <View style={styles.itemContent}>
            <Flow
              nodes={typeof child !== 'string' && child.tag === 'li' ? child.children : [child]}
              style={announcementBodyStyle}
              href={href}
            />
          </View>
        </View>
      ))}
    </View>
  );
}

/** Blocks one below the other; what stands between two of them runs on in one text. */
function Flow({ nodes, style, href }: Surroundings & { nodes: readonly AnnouncementNode[] }) {
  const lines: AnnouncementNode[][] = [];
  nodes.forEach((node, index) => {
    if (index > 0 && !isBlock(node) && !isBlock(nodes[index - 1])) lines.at(-1)?.push(node);
    else lines.push([node]);
  });
  return lines.map((line, index) =>
    isBlock(line[0]) ? (
      <Block key={index} node={line[0]} style={style} href={href} />
    ) : (
      <Text key={index} style={style}>
        {line.map((node, at) => drawInline(node, at, href))}
      </Text>
    ),
  );
}

/** Draws an announcement's markup with the app's own views: nothing in it runs. */
export function AnnouncementRichBody({ html }: { html: string }) {
  const nodes = useMemo(() => parseAnnouncementMarkup(html), [html]);
  return (
    <View style={styles.body}>
      <Flow nodes={nodes} style={announcementBodyStyle} />
    </View>
  );
}

const styles = StyleSheet.create({
  body: { width: '100%' },
  paragraph: { marginBottom: 8 },
  item: { flexDirection: 'row', marginBottom: 4 },
  marker: { minWidth: 10, marginRight: 6 },
  number: { minWidth: 16, fontVariant: ['tabular-nums'] },
  itemContent: { flex: 1 },
  picture: { width: '100%', height: 160, marginVertical: 8, borderRadius: 8 },
});
