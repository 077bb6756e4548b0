import { registerRootComponent } from 'expo';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Text, View } from 'react-native';
import { TripLocationShort } from '#/components/triproute/TripRoute';
import { ButtonSmall } from '#/components/buttons/Buttons';
import { PressArea } from '#/components/buttons/PressArea';
import { AvatarSmall } from '#/components/avatars/Avatars';
import { TruckLogo } from '#/components/icons/Icons';
import { memo } from 'react';
import { restoreSession } from '#/foundation/start';
import { loadFonts } from '#/platform/fonts';
import { CardDashboard } from '#/components/cards/TripCards';
import { tripCardProps } from '#/tripboard/tripCardProps';
import { TripList } from '#/tripboard/TripList';
const box = (c: any) => <View style={{ height: 220, margin: 4, backgroundColor: 'white' }}>{c}</View>;
const nothing = () => {};
const kinds: Record<string, (t: any) => any> = {
  empty: () => <View style={{ height: 220, margin: 4, backgroundColor: 'white' }} />,
  text: (t) => <View style={{ height: 220, margin: 4, backgroundColor: 'white' }}><Text>{t.shipper_name}</Text></View>,
  icons: () => box(<>{[1,2,3,4].map((i) => <TruckLogo key={i} />)}</>),
  avatar: () => box(<AvatarSmall iconSource="/pictures/shipper-1.png" fromuri />),
  button: () => box(<ButtonSmall buttonTitle="x" onPressIn={nothing} />),
  press: () => box(<PressArea onPress={nothing}><Text>x</Text></PressArea>),
  route: (t) => box(<TripLocationShort {...tripCardProps(t)} />),
  texts: (t) => box(<>{Array.from({length: 12}, (_, i) => <Text key={i}>{t.shipper_name}</Text>)}</>),
  views: () => box(<>{Array.from({length: 20}, (_, i) => <View key={i} style={{height: 5}} />)}</>),
  card: (t) => <CardDashboard {...tripCardProps(t)} tripType="bidding" alreadybid="0" price="100" onPress={() => {}} />,
};
const kind = new URLSearchParams(location.search).get('kind') ?? 'card';
const Card = memo(({ t }: any) => kinds[kind](t));
const render = (t: any) => <Card t={t} />;
restoreSession().then(loadFonts).finally(async () => {
  const trips = await (await fetch('/trips')).json();
  const key = (t: any) => String(t.request_id);
  registerRootComponent(() => (
    <SafeAreaProvider><View style={{ flex: 1, backgroundColor: '#eee' }}><TripList trips={trips} keyOf={key} renderCard={render} empty={null} refreshing={false} onRefresh={nothing} /></View></SafeAreaProvider>
  ));
});
