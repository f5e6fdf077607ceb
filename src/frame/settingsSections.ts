import type { ComponentType } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

/** A section lays out its rows like those of the dialog itself. */
export interface SettingsSectionProps {
  rowStyle: StyleProp<ViewStyle>;
  labelStyle: StyleProp<TextStyle>;
}

/** The sections of other rooms, in the order in which the dialog shows them. */
const ORDER = ['music', 'notifications', 'depositLimits', 'legal'] as const;

export type SettingsSectionName = (typeof ORDER)[number];

const sections: Partial<Record<SettingsSectionName, ComponentType<SettingsSectionProps>>> = {};

export function registerSettingsSection(
  name: SettingsSectionName,
  Section: ComponentType<SettingsSectionProps>,
): void {
  sections[name] = Section;
}

export const settingsSections = (wanted: readonly SettingsSectionName[] = ORDER) =>
  ORDER.flatMap((name) => {
    const Section = wanted.includes(name) && sections[name];
    return Section ? [{ name, Section }] : [];
  });
