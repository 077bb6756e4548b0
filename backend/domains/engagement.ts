import type { Routes } from '../routes.ts';
import { dateFromNow, day } from '../time.ts';
import { slice } from '../world.ts';
import { tripsOf } from './trips.ts';

const done = { qv_status: 1000, qv_message: 'success', qv_messege: 'success' };
/** Trips whose shippers the owner has rated or does not want to rate. */
const reviewed = slice(() => new Set<string>());
const drivers = slice(() => new Map<string, string>());

export const routes: Routes = {
  'GET appApi/owner/completion_rate/trip_performance': ({ owner }) => {
    const banned = Boolean(owner.info.is_trip_banned);
    return {
      qv_status: 1000,
      cr_overview: {
        trip_threshold_count: 10,
        warning_threshold_count: -4,
        highest_truck_category: 15022,
        cr_point: banned ? -6 : 7,
        current_phase: banned ? 'ban' : 'evaluation',
        remaining_trip: 6,
        ban_till: banned ? dateFromNow(5 * day) : '',
        current_active_trip: 0,
        ban_duration1: 3,
        ban_duration2: 7,
        ban_duration3: 15,
        ban_duration4: 30,
      },
    };
  },
  'GET appApi/owner/completion_rate/phase_overview': ({ owner }) => ({
    qv_status: 1000,
    phase_overview: {
      cr_result_id: owner.info.user_details_id,
      current_phase: owner.info.is_trip_banned ? 'ban' : 'evaluation',
      first_time_cr_modal: false,
      remaining_trips: 6,
      is_modal_shown: true,
    },
  }),
  'POST appApi/owner/completion_rate/modal_show': () => done,

  'GET appApi/review/finishedTripList': ({ world, owner }) => ({
    qv_status: 1000,
    finishedTrips: tripsOf(world, owner)
      .filter(({ request_status }) => request_status === 'finished')
      .slice(0, 2)
      .filter(({ request_id }) => !reviewed(world).has(String(request_id)))
      .map((trip) => ({
        ...trip,
        request_id_with_prefix: trip.request_id_to_show,
        user_details_id: trip.shipper_id,
        user_photo: trip.shipper_photo,
      })),
  }),
  'POST appApi/review/cancel': ({ world, body }) => {
    reviewed(world).add(String(body.request_id));
    return done;
  },
  'POST appApi/review/skip': ({ world, body }) => {
    for (const id of body.request_ids) reviewed(world).add(String(id));
    return done;
  },
  'POST appApi/ratingAndReview': ({ world, body }) => {
    reviewed(world).add(String(body.request_id).replace(/\D/g, ''));
    return {
      ...done,
      message_in_bangla: 'আপনার মতামতের জন্য ধন্যবাদ',
      message_in_english: 'Thank you for your review',
    };
  },
  'GET appApi/rating/details': ({ owner }) => ({
    qv_status: 1000,
    rating_details: {
      overall_rating: owner.info.user_rating / 20,
      total_trips: 64,
      five_star_rating_percentage: 70,
      four_star_rating_percentage: 20,
      three_star_rating_percentage: 5,
      two_star_rating_percentage: 3,
      one_star_rating_percentage: 2,
    },
  }),

  'GET appApi/owner/survey/isOwnerHimselfDriver': ({ world, query }) => {
    const answer = drivers(world).get(query.ownerId);
    return { qv_status: 1000, response: answer ? [{ answer }] : [] };
  },
  'POST appApi/owner/survey/isOwnerHimselfDriver': ({ world, owner, body }) => {
    drivers(world).set(String(owner.info.user_details_id), JSON.stringify(body));
    return done;
  },
};
