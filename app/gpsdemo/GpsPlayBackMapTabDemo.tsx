import { GpsPlayBackMapTab } from '#/gpshistory/playback/GpsPlayBackMapTab';
import { GpsPlaybackReport } from '#/gpshistory/playback/GpsPlaybackReport';
import { demoSource } from './demoSource';
import { GpsDemoData, standingTruck } from './GpsDemoData';
import { demoFiguresOf, GpsPlayBackMapDemo } from './GpsPlayBackMapDemo';

interface Props {
  source?: string;
  truckNumber?: string;
}

/** The playback of a sample truck and its report, side by side. */
export const GpsPlayBackMapTabDemo = ({ source, truckNumber }: Props) => {
  const day = truckNumber === standingTruck ? GpsDemoData.stopInfo1 : GpsDemoData.stopInfo2;
  return (
    <GpsPlayBackMapTab
      isDemo
      source={source}
      playback={<GpsPlayBackMapDemo />}
      report={
        <GpsPlaybackReport
          reportList={day.stopInfo}
          reportData={demoFiguresOf(day)}
          source={demoSource}
        />
      }
    />
  );
};
