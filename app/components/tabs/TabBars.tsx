import { type ComponentRef, useRef, useState } from 'react';
import { Dimensions, ScrollView, StyleSheet, View } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { Settings } from '#/components/theme/Settings';
import { H5, H6 } from '#/components/typography/Typography';

interface TabBarProps {
  TabbarOptions?: string[];
  selectoption?: (label: string) => void;
  index?: number;
  route?: string;
}

export function TabBar({ TabbarOptions = [], selectoption, index, route }: TabBarProps) {
  const [chosen, setChosen] = useState(index || 0);
  return (
    <View style={styles.bar} accessibilityRole="tablist">
      {TabbarOptions.map((label, position) => (
        <PressArea
          key={position}
          accessibilityRole="tab"
          aria-selected={position === chosen}
          disabled={route === 'fromtruckadd'}
          onPress={() => {
            setChosen(position);
            selectoption?.(label);
          }}
          style={[styles.tab, position === chosen && styles.chosen]}
        >
          <H6
            textTitle={label}
            textStyle={[styles.label, position !== chosen && styles.faintLabel]}
          />
        </PressArea>
      ))}
    </View>
  );
}

const windowWidth = Dimensions.get('window').width;

export function TabBarScrollable({
  leftTabLabel,
  rightTabLabel,
}: {
  leftTabLabel?: string;
  rightTabLabel?: string;
}) {
  const pages = useRef<ComponentRef<typeof ScrollView>>(null);
  const [shown, setShown] = useState(0);
  return (
    <>
      <View style={styles.pageBar} accessibilityRole="tablist">
        {[leftTabLabel, rightTabLabel].map((label, page) => (
          <PressArea
            key={page}
            accessibilityRole="tab"
            aria-selected={page === shown}
            onPress={() => pages.current?.scrollTo({ x: page * windowWidth })}
            style={styles.pageTab}
          >
            <H5
              textTitle={label}
              textStyle={[styles.pageLabel, page === shown && styles.shownLabel]}
            />
            {page === shown && <View style={styles.underline} />}
          </PressArea>
        ))}
      </View>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={(event) => setShown(Math.round(event.nativeEvent.contentOffset.x / windowWidth))}
      >
        <View style={styles.page}>
          <H6 textTitle="First Tab" />
        </View>
        <View style={styles.page}>
          <H6 textTitle="Second Tab" textStyle={{ top: -80 }} />
        </View>
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', minHeight: 45, backgroundColor: Settings.colorWhite },
  tab: {
    flex: 1,
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: Settings.backgroundGray,
  },
  chosen: { borderBottomColor: Settings.colorPrimary },
  label: { color: Settings.colorBlack, textAlign: 'center' },
  faintLabel: { opacity: 0.7 },
  pageBar: {
    flexDirection: 'row',
    height: 56,
    borderBottomWidth: 2,
    borderBottomColor: Settings.colorGray,
    boxShadow: [{ offsetX: 0, offsetY: -3, blurRadius: 3, color: `${Settings.colorTabShadow}40` }],
  },
  pageTab: { flex: 1, alignItems: 'center', paddingTop: 10 },
  pageLabel: {
    color: Settings.colorBlackLightOpacity70,
    fontFamily: 'KohinoorBangla-Regular',
  },
  shownLabel: { color: Settings.colorBlack },
  underline: {
    position: 'absolute',
    bottom: -2,
    width: 26,
    height: 2,
    backgroundColor: Settings.colorTabBottom,
  },
  page: {
    width: windowWidth,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Settings.colorBgLoadingViewTab,
  },
});
