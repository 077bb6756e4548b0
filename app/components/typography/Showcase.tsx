import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Settings } from '#/components/theme/Settings';
import { H1, H2, H3, H4, H5, H6, TextPrimary, TextSecondary } from './Typography';

/** A page that shows a family of components one under the other. */
export function Showcase({ title, children }: { title: string; children: ReactNode }) {
  return (
    <ScrollView>
      <View style={{ height: 35, justifyContent: 'center', backgroundColor: Settings.colorTheme }}>
        <H6 textTitle={title} textStyle={{ color: Settings.colorWhite, textAlign: 'center' }} />
      </View>
      {children}
    </ScrollView>
  );
}

export const ColorShowing = () => (
  <Showcase title="Colors">
    {Object.entries(Settings)
      .filter(([key]) => /color/i.test(key))
      .map(([key, value]) => (
        <Text
          key={key}
          style={{
            backgroundColor: String(value),
            color: /^colorTheme(Dark)?$/.test(key) ? Settings.colorWhite : Settings.colorBlack,
            lineHeight: 25,
            textAlign: 'center',
          }}
        >
          {`${key}\n (${value})`}
        </Text>
      ))}
  </Showcase>
);

const scale = { TextSecondary, TextPrimary, H6, H5, H4, H3, H2, H1 };

export const TextTypography = () => (
  <Showcase title="Text Typography">
    {Object.entries(scale).map(([name, Member]) => (
      <Member key={name} textTitle={name} />
    ))}
  </Showcase>
);
